#pragma once

#include "game/bike/events/RaceSignature.h"

namespace Orvane::Race {

/// The riders stand on the grid, and the lights go on.
struct RaceStartedEvent {
    RaceSignature Signature;
};

}  // namespace Orvane::Race
