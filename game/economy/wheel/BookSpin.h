#pragma once

#include <memory>

#include "game/tables/economy/Reward.h"

namespace Orvane::WheelSpin {

/// Takes the day's free spin or a token, and puts the drawn reward aside until the player collects
/// it. False: he has nothing to spin for, and nothing has changed.
bool BookSpin(bool isFree, const std::shared_ptr<RewardSystem::Reward>& drawn);

/// Gives the player what was put aside, now or after any number of starts. The popup of rewards is
/// for a reward that he hasn't seen on the wheel. It may turn the menu's page, to a pack. One whose
/// card was taken out waits for it, at most until the next spin.
bool CollectSpin(bool isShownInPopup);

}  // namespace Orvane::WheelSpin
