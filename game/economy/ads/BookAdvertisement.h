#pragma once

#include "game/tables/economy/AdStreakReward.h"
#include "game/tables/economy/Reward.h"

namespace Orvane {

/// What can be had for the advertisements of today, in their order. Coins for an entry fee are as
/// many as the player's highest series costs now. Empty when a table is missing.
RewardSystem::Rewards AdRewards(AdStreakReward kind);

/// Since midnight.
int AdsWatchedToday(AdStreakReward kind);

/// Pays for one that was watched to its end. It owes nothing to any screen: that may have closed.
bool BookAdvertisement(AdStreakReward kind, std::shared_ptr<RewardSystem::Reward> reward);

}  // namespace Orvane
