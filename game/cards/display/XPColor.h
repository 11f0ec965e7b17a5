#pragma once

#include "game/core/constants/UIColors.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace UIColors {

/// Of a card's bar of copies: green once it can be upgraded. `itemData` is none for a card that the
/// player lacks.
inline Color GetXPColor(const Orvane::GameStateSystem::InventoryItemData* itemData,
                        const Orvane::IInventoryData& item) {
    const bool canGrow = itemData && Orvane::ProgressionUtils::IsUpgradable(itemData, item);
    return canGrow ? PositiveGreen : XPBarColor;
}

}  // namespace UIColors
