#pragma once

#include "game/economy/rewards/ClaimableRewardDisplayer.h"
#include "game/records/SeasonRacePassPlayerData.h"

namespace Orvane::RacePass {

using GameStateSystem::RacePassPlayerData;
using GameStateSystem::SeasonRacePassPlayerData;

RewardSystem::UI::ClaimState StateOfReward(const RacePassPlayerData& progress, std::uint16_t level,
                                           bool isPremium);

/// Both rewards of a level count.
int CountRewardsToClaim(const RacePassPlayerData& progress);

/// Grants one of the two rewards of a level that the player has reached, once. False, and nothing
/// has changed, for any other.
bool ClaimReward(const RacePassPlayerData& progress, std::uint16_t level, bool isPremium);

/// All wheel tokens of the levels beyond the last one.
bool ClaimTokens(const SeasonRacePassPlayerData& progress);

}  // namespace Orvane::RacePass
