#pragma once

#include "game/economy/rewards/ClaimableRewardDisplayer.h"
#include "game/records/SeasonRacePassPlayerData.h"

namespace Orvane::RacePass {

using GameStateSystem::RacePassPlayerData;
using GameStateSystem::SeasonRacePassPlayerData;

RewardSystem::UI::ClaimState StateOfReward(const RacePassPlayerData& progress, std::uint16_t level,
                                           bool isPremium);

/// Grants one of the two rewards of a level that the player has reached, once. False, and nothing
/// has changed, for any other.
bool ClaimReward(RacePassPlayerData& progress, std::uint16_t level, bool isPremium);

/// One for each level beyond the last one of the season's pass.
std::uint32_t CountTokensToClaim(const SeasonRacePassPlayerData& progress);
bool ClaimTokens(SeasonRacePassPlayerData& progress);

}  // namespace Orvane::RacePass
