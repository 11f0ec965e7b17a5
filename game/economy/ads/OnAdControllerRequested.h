#pragma once

#include "game/tables/economy/AdStreakReward.h"

namespace Orvane {

/// Asks for the panel on which advertisements are exchanged for rewards of one kind.
struct OnAdControllerRequested {
    AdStreakReward RewardType = AdStreakReward::MENU;
};

}  // namespace Orvane
