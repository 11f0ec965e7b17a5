#pragma once

#include "game/race/telemetry/QualificationSummary.h"

namespace Orvane::Race {

/// Every rider of a duel has his qualifying time.
struct QualificationEndedEvent {
    QualificationSummary Summary;
};

}  // namespace Orvane::Race
