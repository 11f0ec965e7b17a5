#pragma once

#include "game/race/telemetry/RaceSignature.h"

namespace Orvane::Race {

/// The riders stand on the grid, and the lights go on.
struct RaceStartedEvent {
    RaceSignature Signature;
};

}  // namespace Orvane::Race
