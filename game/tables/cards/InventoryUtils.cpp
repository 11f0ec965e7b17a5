/*
 * Keeps one change signal for each card number, made when first asked for.
 */
#include "game/tables/cards/InventoryUtils.h"

#include <unordered_map>

namespace Orvane::InventoryUtils {

Engine::Signal<>& ChangeOf(InventoryItemID card) {
    // Never deleted, so signals stay valid during shutdown; growth of the map does not move them
    // either.
    static auto& signals = *new std::unordered_map<InventoryItemID, Engine::Signal<>>();
    return signals[card];
}

}  // namespace Orvane::InventoryUtils
