/*
 * Loads the sponsor's logo by its address, handing on the asset service's task without waiting for
 * it here.
 */
#include "game/tables/competition/SeasonData.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Season {

Engine::Task<Engine::Share<Engine::Picture>> SeasonData::GetSponsorLogoAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(SponsorLogo);
}

}  // namespace Orvane::Season
