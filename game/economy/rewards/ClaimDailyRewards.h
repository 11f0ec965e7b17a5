#pragma once

#include <cstdint>

namespace Orvane {

/// While their table or that of packs can't be read, nobody knows what it lacks: they all wait.
bool AreDailyRewardsKnown();

/// Grants all of today's rewards up to this one that the player hasn't taken yet. Each duel that he
/// wins opens one more; one that is still closed changes nothing.
void ClaimDailyRewards(std::uint32_t last);

}  // namespace Orvane
