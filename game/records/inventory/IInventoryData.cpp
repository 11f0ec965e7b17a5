/*
 * Gives a card its picture, its stats and its change signal, using the asset service and the
 * player's progress.
 */
#include "game/records/inventory/IInventoryData.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/cards/ProgressionUtils.h"
#include "game/records/inventory/InventoryUtils.h"

namespace Orvane {

Engine::Task<Engine::Share<Engine::Picture>> IInventoryData::GetSpriteAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(AssetName);
}

StatsSystem::StatValues IInventoryData::GetStats() const {
    return GetStatsAt(ProgressionUtils::GetLevel(*this));
}

// A card at level 4 answers with the stats of level 5; no upper limit is applied here.
StatsSystem::StatValues IInventoryData::GetStatsAtNextLevel() const {
    return GetStatsAt(ProgressionUtils::GetLevel(*this) + 1);
}

// The signal is found by the card's ID and isn't a member, so a const card can hand it out.
Engine::Signal<>& IInventoryData::OnBecomeDirty() const {
    return InventoryUtils::ChangeOf(InventoryUtils::GetInventoryItemID(*this));
}

}  // namespace Orvane
