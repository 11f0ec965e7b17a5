#pragma once

#include <cstdint>
#include <limits>
#include <memory>

#include "game/race/positioning/RacingVehicles.h"
#include "game/race/timers/RaceTimerController.h"

namespace Orvane::Parties {
class Party;
}

namespace Orvane::Race {

class RaceStateController;

/// One race: what all of its riders share. The race manager has it, and gives it to each.
struct RaceSession : Engine::Counted {
    RaceSession();
    ~RaceSession() override;

    Engine::Share<Parties::Party> Party;        // none for a bike that rides by itself
    Engine::Share<RaceStateController> Course;  // where it stands; none without steps

    int TotalLaps = 3;
    float TotalTime = 1200;  // s of a timed qualifying
    RaceTimerController Timers;
    float BestLapTime = std::numeric_limits<float>::max();  // s
    std::uint32_t TotalRaceStartStat = 0;                   // of all riders
    const std::shared_ptr<RacingVehicles> Vehicles = std::make_shared<RacingVehicles>();
};

}  // namespace Orvane::Race
