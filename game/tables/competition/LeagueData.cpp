/*
 * Gathers what a league gives at a rank and loads its icon.
 */
#include "game/tables/competition/LeagueData.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::League {

RewardSystem::Rewards LeagueData::GetLeagueRewards(std::int32_t rank) const {
    RewardSystem::Rewards rewards;
    // Ranks start at 0, so with TopCutPlayers at 3 the ranks 0, 1 and 2 get this reward, ahead of
    // the common one. A missing reward is skipped, so the list holds no null.
    if (rank < TopCutPlayers && TopCutReward) rewards.push_back(TopCutReward);
    if (Reward) rewards.push_back(Reward);
    return rewards;
}

Engine::Task<Engine::Share<Engine::Picture>> LeagueData::GetLeagueIconAsync() const {
    if (IconAddress.empty()) co_return nullptr;
    co_return co_await Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(IconAddress);
}

}  // namespace Orvane::League
