/*
 * Finds and loads profile pictures, and tells which of them the player has.
 */
#include "game/records/cards/TeamImageData.h"

#include "engine/assets/SpriteSheet.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"

namespace Orvane {

// The picture is a sprite within an atlas, so its address joins the atlas key with the sprite name
// that Initialize has set.
std::string TeamImageData::TeamImageAddress() const {
    return Engine::SpriteSheet::AddressOf(Keys::TEAM_IMAGE_ATLAS, AssetName);
}

bool TeamImageData::HasPlayer(std::uint16_t id) {
    constexpr std::uint16_t First = 0;
    // Picture 0 belongs to everyone and needs no inventory item; the others count only when the
    // inventory holds them.
    return id == First || Record<Inventory>().Data->HasItem(id, DataType::PROFILE_PICTURE);
}

Engine::Task<Engine::Share<Engine::Picture>> TeamImageData::GetSpriteAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(TeamImageAddress());
}

}  // namespace Orvane
