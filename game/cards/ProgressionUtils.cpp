/*
 * Finds the player's entry for a card and reads its level. A card without an entry counts as level
 * 1, and so does any card while no game state service is registered.
 */
#include "game/cards/ProgressionUtils.h"

#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IGameStateService.h"

namespace Orvane::ProgressionUtils {

const InventoryItemData* GetInventoryItemData(const IInventoryData& data) {
    // Tested first, because the next line reads the current game state.
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>())
        return nullptr;
    return GameStateSystem::GameState::Current().Inventory->Data->TryGetData(data);
}

std::uint32_t GetLevel(const IInventoryData& data) {
    const InventoryItemData* item = GetInventoryItemData(data);
    return item ? item->Level : 1;
}

}  // namespace Orvane::ProgressionUtils
