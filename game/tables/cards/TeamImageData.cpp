/*
 * Finds a profile picture by the atlas and the sprite's name, and loads it through the asset
 * service. Initialize() must come first, since it sets the name that the address is made of.
 */
#include "game/tables/cards/TeamImageData.h"

#include "engine/assets/SpriteSheet.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/Keys.h"

namespace Orvane {

std::string TeamImageData::TeamImageAddress() const {
    return Engine::SpriteSheet::AddressOf(Keys::TEAM_IMAGE_ATLAS, AssetName);
}

Engine::Task<Engine::Share<Engine::Picture>> TeamImageData::GetSpriteAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(TeamImageAddress());
}

}  // namespace Orvane
