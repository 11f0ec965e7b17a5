#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>

#include "game/bike/timers/RaceTimerController.h"
#include "game/bike/vehicle/RaceRules.h"
#include "game/bike/vehicle/RacingVehicles.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane::Race {

/// Where a race stands, for a rider who falls: he is out of it while it is presented or ridden.
enum class RaceStage { Other, Presented, Ridden };

/// One race: what all of its riders share. The race manager has it, and gives it to each.
struct RaceSession : Engine::Counted {
    std::shared_ptr<TrackData> Track;  // none for a bike that rides by itself
    RaceRules Rules;
    bool RidersMayFall = false;  // by chance, without being touched
    std::function<RaceStage()> Stage = [] { return RaceStage::Other; };

    int TotalLaps = 3;
    float TotalTime = 1200;  // s of a timed qualifying
    RaceTimerController Timers;
    float BestLapTime = std::numeric_limits<float>::max();  // s
    std::uint32_t TotalRaceStartStat = 0;                   // of all riders
    const std::shared_ptr<RacingVehicles> Vehicles = std::make_shared<RacingVehicles>();
};

}  // namespace Orvane::Race
