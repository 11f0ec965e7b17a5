/*
 * Loads a part's picture in two sizes, each from its own sheet by the part's ID; AssetName is not
 * used.
 */
#include "game/tables/cards/BikePartData.h"

#include <fmt/format.h>

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

namespace {

Engine::Task<Engine::Share<Engine::Picture>> LoadPart(std::string address) {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::move(address));
}

}  // namespace

Engine::Task<Engine::Share<Engine::Picture>> BikePartData::GetSpriteAsync() const {
    return LoadPart(fmt::format("IMG_PARTS[{}]", ID));
}

Engine::Task<Engine::Share<Engine::Picture>> BikePartData::GetSmallSpriteAsync() const {
    // Part 12 gives "IMG_PARTS_SMALL[12]". Nothing falls back to the large sheet here, so both
    // need the same IDs.
    return LoadPart(fmt::format("IMG_PARTS_SMALL[{}]", ID));
}

}  // namespace Orvane
