#pragma once

#include "game/terms/PaceMode.h"

namespace Orvane::Race {

/// What one kind of race asks of its bikes and riders.
struct RaceRules {
    bool IsTimedQualifying = false;  // for the best lap, with a gauge of risk in place of stamina
    bool HasLastingTires = false;    // for twice as long
    PaceMode FirstPace = PaceMode::Push;
};

}  // namespace Orvane::Race
