#pragma once

#include "game/race/telemetry/RaceSessionSignature.h"

namespace Orvane::Race {

/// The race's scenes are set up; qualifying and race follow.
struct RaceSessionStartedEvent {
    RaceSessionSignature Signature;
};

}  // namespace Orvane::Race
