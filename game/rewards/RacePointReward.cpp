/*
 * Pays its amount into the season's race pass and shows it with a picture and a number.
 */
#include "game/rewards/RacePointReward.h"

#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/rewards/RewardPicture.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(RacePointReward, "RACEPOINT");

void RacePointReward::Grant() {
    SeasonRacePassPlayerData::AddRacePoints(Amount);
}

Engine::Task<RewardInfo> RacePointReward::GetRewardInfo() const {
    // Copied before the picture is awaited, so the reward is not read after the wait.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{
        .Icon = co_await LoadRewardPicture(std::string(Keys::REWARD_CURRENCY_SOFT_ICON_1)),
        .Amount = amount};
}

}  // namespace Orvane::RewardSystem
