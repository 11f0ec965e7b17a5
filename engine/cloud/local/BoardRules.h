#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace Engine::Cloud {

/// How the local cloud runs a leaderboard. Whoever knows the boards writes these into the store.
struct BoardRules {
    std::string Id;
    int GroupSize = 0;           // players a group; 0: all in one
    DateTime FirstReset;         // UTC; later and earlier ones follow from the period
    TimeSpan ResetPeriod;        // none: it is never reset
    std::string CrowdNote = {};  // JSON, for the rules of those whom nobody plays
};

}  // namespace Engine::Cloud
