#pragma once

#include "game/bike/vehicle/RacingVehicle.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Race {

/// The race's camera follows another one of the player's riders.
struct RaceCameraFocusEvent {
    Engine::Ref<Vehicle::RacingVehicle> Vehicle;
    Teams::TeamSlot Rider = Teams::TeamSlot::PILOT_A;
};

}  // namespace Orvane::Race
