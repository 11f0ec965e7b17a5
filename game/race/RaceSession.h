#pragma once

#include <cstdint>
#include <limits>
#include <memory>

#include "game/race/positioning/RacingVehicles.h"
#include "game/race/timers/RaceTimerController.h"

namespace Orvane::Race {

/// The running race: what all of its riders share. The race manager has it, and gives it to each.
struct RaceSession : Engine::Counted {
    int TotalLaps = 3;
    float TotalTime = 1200;  // s of a timed qualifying
    RaceTimerController Timers;
    float BestLapTime = std::numeric_limits<float>::max();  // s
    std::uint32_t TotalRaceStartStat = 0;                   // of all riders
    const std::shared_ptr<RacingVehicles> Vehicles = std::make_shared<RacingVehicles>();
};

}  // namespace Orvane::Race
