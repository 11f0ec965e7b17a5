/*
 * Holds one chosen drink per rider and checks each choice against the stock. A choice only
 * reserves: HasMoreOf compares what is owned with what both places hold, and Take is where the
 * stock shrinks.
 */
#include "game/race_presentation/tires/DrinkSlots.h"

#include <algorithm>

#include "game/race/tips/TipContextSystem.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"

namespace Orvane::Tires {

bool DrinkSlots::Equip(Teams::TeamSlot rider, const std::shared_ptr<DrinkData>& drink) {
    const std::shared_ptr<DrinkData>& present = Get(rider);
    // With one owned and already his, HasMoreOf says no, yet he may choose it again.
    const bool hasIt = present && present->ID == drink->ID;
    if (!hasIt && !HasMoreOf(*drink)) return false;
    // Lowers the tips' count for the old drink, so a swap leaves it unchanged.
    Unequip(rider);
    _drinks[Teams::IndexOf(rider)] = drink;
    TipContextSystem::IncrDrinksCount(true);
    return true;
}

void DrinkSlots::Unequip(Teams::TeamSlot rider) {
    if (std::exchange(_drinks[Teams::IndexOf(rider)], nullptr))
        TipContextSystem::IncrDrinksCount(false);
}

int DrinkSlots::CountChosen(const DrinkData& drink) const {
    return static_cast<int>(std::ranges::count_if(
        _drinks, [&](const auto& chosen) { return chosen && chosen->ID == drink.ID; }));
}

bool DrinkSlots::HasMoreOf(const DrinkData& drink) const {
    const auto* const owned = Record<Inventory>().Data->TryGetData(drink);
    return owned && static_cast<int>(owned->Duplicates) > CountChosen(drink);
}

void DrinkSlots::Take() {
    // Empties the places first, so a second call removes nothing.
    for (const std::shared_ptr<DrinkData>& drink : std::exchange(_drinks, {})) {
        if (!drink) continue;
        Edit<InventoryData>()->RemoveItem(*drink, 1);
        drink->SetDirty();
    }
}

}  // namespace Orvane::Tires
