#pragma once

#include <cstdint>
#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::League {

/// Where the player stood when the season ended.
struct PreviousLeagueData {
    std::int32_t PreviousRank = 0;  // from 0
    LeagueLeaderboardTier PreviousTier = LeagueLeaderboardTier::BOTTOM;
};

}  // namespace Orvane::League
