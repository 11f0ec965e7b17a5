#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>

#include "game/bike/timers/RaceTimerController.h"
#include "game/bike/vehicle/RacingVehicles.h"
#include "game/tables/circuits/TrackData.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race {

/// What a race asks of its bikes and riders.
struct RaceRules {
    std::shared_ptr<TrackData> Track;  // none for a bike that rides by itself
    PaceMode FirstPace = PaceMode::Push;
    bool IsTimedQualifying = false;  // with a gauge of risk in place of stamina
    bool HasLastingTires = false;    // for twice as long
    bool RidersMayFall = false;      // by chance, without being touched
};

/// Where a race stands, for a rider who falls: he is out of it while it is presented or ridden.
enum class RaceStage { Other, Presented, Ridden };

/// One race: what all of its riders share. The race manager has it, and gives it to each.
struct RaceSession : Engine::Counted {
    RaceRules Rules;
    std::function<RaceStage()> Stage = [] { return RaceStage::Other; };

    int TotalLaps = 3;
    float TotalTime = 1200;  // s of a timed qualifying
    RaceTimerController Timers;
    float BestLapTime = std::numeric_limits<float>::max();  // s
    std::uint32_t TotalRaceStartStat = 0;                   // of all riders
    const std::shared_ptr<RacingVehicles> Vehicles = std::make_shared<RacingVehicles>();
};

}  // namespace Orvane::Race
