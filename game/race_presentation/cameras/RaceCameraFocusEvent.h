#pragma once

#include <cstdint>

#include "game/race/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// The race's camera follows another one of the player's riders.
struct RaceCameraFocusEvent {
    Engine::Ref<Vehicle::RacingVehicle> Vehicle;
    std::int32_t PlayerIndex = 0;  // 0 is rider A, 1 rider B
};

}  // namespace Orvane::Race
