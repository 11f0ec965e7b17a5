#pragma once

#include "game/race/telemetry/RaceSummary.h"

namespace Orvane::Race {

/// All riders are home or out, and the points are counted.
struct RaceEndedEvent {
    RaceSummary Summary;
};

}  // namespace Orvane::Race
