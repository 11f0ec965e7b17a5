#pragma once

#include "game/tables/cards/IInventoryData.h"
#include "game/tables/cards/InventoryItemID.h"

namespace Orvane::InventoryUtils {

inline InventoryItemID GetInventoryItemID(const IInventoryData& item) {
    return GetInventoryItemID(item.ID, item.Type());
}

/// Raised whenever this card changes, whether its table is there or not.
Engine::Signal<>& ChangeOf(InventoryItemID card);

}  // namespace Orvane::InventoryUtils
