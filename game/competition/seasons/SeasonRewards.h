#pragma once

#include "game/records/competition/SeasonResultData.h"
#include "game/rewards/CurrencyReward.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::Season {

/// What a finished season brings: the league's rewards for the player's rank, then what he has left
/// over from it, as coins and as stones.
struct SeasonRewards {
    RewardSystem::Rewards All;
    /// What the league pays, when it is money.
    std::shared_ptr<const RewardSystem::CurrencyReward> Prize;
    std::uint64_t Coins = 0;   // for season points that he didn't spend
    std::uint64_t Stones = 0;  // for the days in a row on which he played

    static SeasonRewards Of(const GameStateSystem::SeasonResultData& result);
};

/// The oldest result whose rewards don't have to wait for their tables. Nothing waits with those.
const GameStateSystem::SeasonResultData* FindClaimableSeason();

/// Grants that result's rewards and drops it, in one go: whatever happens next, they are neither
/// lost nor granted again. Gives them.
RewardSystem::Rewards ClaimSeasonRewards();

}  // namespace Orvane::Season
