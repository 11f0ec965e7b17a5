#pragma once

#include <functional>

#include "game/core/timer/CountdownTimer.h"
#include "game/race/strategy/AIDriveMode.h"

namespace Orvane::Race {

/// Sends a team's riders out of the pits in a qualifying: the first one soon, the other one later.
class AITestSession : public Engine::Owner {
public:
    using StartBike = std::function<void(Vehicle::RacingVehicle&)>;
    AITestSession(const AIDriveMode::Bikes& bikes, const StartBike& startBike);
};

}  // namespace Orvane::Race
