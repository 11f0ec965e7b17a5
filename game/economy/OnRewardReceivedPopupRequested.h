#pragma once

#include <functional>
#include "game/tables/economy/Reward.h"

namespace Orvane {

/// Shows what the player has just been given.
struct OnRewardReceivedPopupRequested {
    RewardSystem::Rewards Rewards;    // granted already
    std::function<void()> OnClaimed;  // once he has seen them; may be empty
};

}  // namespace Orvane
