#pragma once

#include "game/race/telemetry/QualificationSignature.h"

namespace Orvane::Race {

/// The qualifying of a duel begins, before anybody has a time.
struct QualificationStartedEvent {
    QualificationSignature Signature;
};

}  // namespace Orvane::Race
