#pragma once

#include "game/records/teams/Pilot.h"

namespace Orvane::Race {

/// The qualifying time of this rider is shown next.
struct QualificationTimeResultsEvent {
    Engine::Share<Pilot> PilotRef;
};

}  // namespace Orvane::Race
