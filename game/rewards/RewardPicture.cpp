/*
 * Fetches a reward's picture through the asset loading service, which must be registered. The
 * address is taken by value and moved on, and the service's task is returned without waiting.
 */
#include "game/rewards/RewardPicture.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::RewardSystem {

Engine::Task<Engine::Share<Engine::Picture>> LoadRewardPicture(std::string address) {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::move(address));
}

}  // namespace Orvane::RewardSystem
