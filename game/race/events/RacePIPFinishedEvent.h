#pragma once

#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// One of the player's riders has crossed the finish line, which is worth a picture within the
/// picture.
struct RacePIPFinishedEvent {
    Engine::Ref<Vehicle::RacingVehicle> RacingVehicle;
    float DisplayDuration = 0;  // s
};

}  // namespace Orvane::Race
