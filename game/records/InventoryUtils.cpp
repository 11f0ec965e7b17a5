/*
 * Keeps one signal per card number, made when it is first asked for.
 */
#include "game/records/InventoryUtils.h"

#include <unordered_map>

namespace Orvane::InventoryUtils {

Engine::Signal<>& ChangeOf(std::int16_t inventoryItemID) {
    static auto& signals = *new std::unordered_map<std::int16_t, Engine::Signal<>>();
    // The reference stays good while the map grows, since an unordered_map never moves its
    // elements.
    return signals[inventoryItemID];
}

}  // namespace Orvane::InventoryUtils
