/*
 * Finds an owned card by the ID that combines its number and kind.
 */
#include "game/gamestate/InventoryData.h"

#include <algorithm>

#include "game/core/constants/Keys.h"
#include "game/gamestate/InventoryUtils.h"

namespace Orvane::GameStateSystem {

InventoryData::InventoryData() : IGameStateData(Keys::GAME_STATE_INVENTORY) {}

// Null if the card isn't owned. The pointer leads into a vector, so adding or removing cards may
// invalidate it.
InventoryItemData* InventoryData::TryGetData(std::uint16_t id, DataType type) {
    const auto found = std::ranges::find(Items, InventoryUtils::GetInventoryItemID(id, type),
                                         &InventoryItemData::ID);
    return found == Items.end() ? nullptr : &*found;
}

}  // namespace Orvane::GameStateSystem
