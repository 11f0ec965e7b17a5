#pragma once

#include "game/records/IInventoryData.h"

namespace Orvane::InventoryUtils {

/// The number under which inventories keep a card.
constexpr std::int16_t GetInventoryItemID(std::uint16_t id, DataType type) {
    return static_cast<std::int16_t>(static_cast<int>(type) << 12 | (id & 0xFFF));
}
inline std::int16_t GetInventoryItemID(const IInventoryData& item) {
    return GetInventoryItemID(item.ID, item.Type());
}

/// Raised whenever the card with this number changes, whether its table is there or not.
Engine::Signal<>& ChangeOf(std::int16_t inventoryItemID);

}  // namespace Orvane::InventoryUtils
