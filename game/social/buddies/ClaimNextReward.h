#pragma once

#include "game/records/BuddiesData.h"

namespace Orvane {

/// Grants the gauge's next reward, once. False, and nothing has changed, while it is out of reach.
bool ClaimNextReward(const BuddiesData& buddies);

}  // namespace Orvane
