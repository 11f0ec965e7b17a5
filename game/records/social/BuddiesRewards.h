#pragma once

#include "game/tables/economy/Reward.h"

namespace Orvane {

struct BuddiesReward {
    std::shared_ptr<RewardSystem::Reward> Reward;
    std::uint32_t PointToUnlock = 0;

    BOOST_DESCRIBE_CLASS(BuddiesReward, (), (Reward, PointToUnlock), (), ())
};

/// Three rewards, by their points. Each player keeps one set for good.
struct BuddyRewardSet {
    std::vector<BuddiesReward> BuddiesRewards;

    BOOST_DESCRIBE_CLASS(BuddyRewardSet, (), (BuddiesRewards), (), ())
};

}  // namespace Orvane
