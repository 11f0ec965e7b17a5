#pragma once

#include "engine/base/Owner.h"
#include "game/test_rides/telemetry/SessionData.h"

namespace Orvane::Telemetry {

/// Puts together what duels tell of themselves. One that is left before its results belongs to no
/// run, and neither does any other race.
class SessionTelemetryCollector : public Engine::Owner {
public:
    SessionTelemetryCollector();

private:
    template <class Event, class Handler>
    void Hear(Handler handler);
    void EndRaceSession();
    void EndSession();

    std::optional<SessionData> _sessionData;
    std::optional<Race::RaceSessionData> _currentRaceSession;
};

}  // namespace Orvane::Telemetry
