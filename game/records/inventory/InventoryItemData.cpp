/*
 * Describes an owned card in one line of text; type and original ID are both worked out from the
 * ID printed beside them.
 */
#include "game/records/inventory/InventoryItemData.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"

namespace Orvane::GameStateSystem {

std::string InventoryItemData::ToString() const {
    return fmt::format("InventoryItemData: ID={}, Type={}, OriginalID={}, Level={}, Duplicates={}",
                       static_cast<int>(ID), Engine::EnumName(GetDataType()), GetOriginalID(),
                       Level, Duplicates);
}

}  // namespace Orvane::GameStateSystem
