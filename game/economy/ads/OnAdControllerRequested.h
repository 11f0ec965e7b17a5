#pragma once

#include <functional>

#include "game/tables/economy/AdStreakReward.h"

namespace Orvane {

/// Asks for the panel on which advertisements are exchanged for rewards of one kind.
struct OnAdControllerRequested {
    AdStreakReward RewardType = AdStreakReward::MENU;
    std::function<void()> OnWatched = {};  // what the reward is wanted for; may be empty
};

}  // namespace Orvane
