#pragma once

#include <memory>
#include <vector>

#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// All who compete. The race and those who rank it hold the same list, which so stands in race
/// order.
using RacingVehicles = std::vector<Engine::Ref<Vehicle::RacingVehicle>>;

}  // namespace Orvane::Race
