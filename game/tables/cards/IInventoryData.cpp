/*
 * Gives cards their default picture, loaded by AssetName, and their change signal.
 */
#include "game/tables/cards/IInventoryData.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/cards/InventoryUtils.h"

namespace Orvane {

Engine::Task<Engine::Share<Engine::Picture>> IInventoryData::GetSpriteAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(AssetName);
}

// The signal is found by kind and ID, not by object, so a row read again shares it.
Engine::Signal<>& IInventoryData::OnBecomeDirty() const {
    return InventoryUtils::ChangeOf(InventoryUtils::GetInventoryItemID(*this));
}

}  // namespace Orvane
