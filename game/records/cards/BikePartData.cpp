/*
 * Loads the picture of a bike part through the asset service.
 */
#include "game/records/cards/BikePartData.h"

#include <fmt/format.h>

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

Engine::Task<Engine::Share<Engine::Picture>> BikePartData::GetSpriteAsync() const {
    // The address is made from the part's number alone: part 101 asks for IMG_PARTS[101].
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(fmt::format("IMG_PARTS[{}]", ID));
}

}  // namespace Orvane
