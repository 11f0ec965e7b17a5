/*
 * Adds race points to the player's race pass record and describes them for display, with the soft
 * currency's picture as their icon.
 */
#include "game/records/rewards/RacePointReward.h"

#include "game/records/GameState.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/economy/Currencies.h"
#include "game/records/rewards/RewardPicture.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(RacePointReward, "RACEPOINT");

void RacePointReward::Grant() {
    Record<SeasonRacePassPlayerData>().AddRacePoints(Amount);
}

Engine::Task<RewardInfo> RacePointReward::GetRewardInfo() const {
    // Copied before the wait for the picture, so this reward isn't read after it.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{
        .Icon = co_await LoadRewardPicture(std::string(Currencies[CurrencyType::SOFT].Picture)),
        .Amount = amount};
}

}  // namespace Orvane::RewardSystem
