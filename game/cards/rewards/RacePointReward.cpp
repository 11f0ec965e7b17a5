/*
 * Adds Amount to the race points of the season's pass when granted, and loads a picture to show it
 * by.
 */
#include "game/cards/rewards/RacePointReward.h"

#include "game/cards/rewards/RewardPicture.h"
#include "game/core/constants/Keys.h"
#include "game/gamestate/GameState.h"

namespace Orvane::RewardSystem {

void RacePointReward::Grant() {
    GameStateSystem::GameState::Current().SeasonRacePassPlayerData->AddRacePoints(Amount);
}

Engine::Task<RewardInfo> RacePointReward::GetRewardInfo() const {
    // Copied before the wait, so that the reward itself isn't read after it.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{
        .Icon = co_await LoadRewardPicture(std::string(Keys::REWARD_CURRENCY_SOFT_ICON_1)),
        .Amount = amount};
}

}  // namespace Orvane::RewardSystem
