#pragma once

#include "game/race/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// A rider fell out of the race, which is worth a picture within the picture.
struct RacePIPCrashEvent {
    Engine::Ref<Engine::Object> Target;
    Engine::Ref<Vehicle::RacingVehicle> RacingVehicle;
};

}  // namespace Orvane::Race
