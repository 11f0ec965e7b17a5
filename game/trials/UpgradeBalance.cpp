/*
 * Adds up what the player's card upgrades have cost in soft currency, and what those within his
 * present copies would still cost. The waiting costs are split by whether the planned line-up uses
 * the card; riders and parts go through the same sum.
 */
#include "game/trials/UpgradeBalance.h"

#include <algorithm>

#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/records/teams/LineUpPlan.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {

UpgradeBalance UpgradeBalance::Now() {
    UpgradeBalance balance;
    const auto add = [&](const auto& cards, const auto& lineUp) {
        for (const auto& [card, owned] : cards) {
            // Climbs from a new item's level to the owned one, pricing each level on the way.
            for (GameStateSystem::InventoryItemData item; item.Level < owned.Level; ++item.Level)
                balance.Paid += ProgressionUtils::GetRequiredSoftCurrency(&item, *card);
            const bool isInLineUp = std::ranges::count(lineUp, card) > 0;
            for (const std::uint32_t price : ProgressionUtils::GetPricesWithinCopies(owned, *card))
                (isInLineUp ? balance.LineUpWaits : balance.OthersWait) += price;
        }
    };
    const LineUpPlan plan = LineUpPlan::Make();
    const auto& cards = *Record<Inventory>().Data;
    add(cards.TryGetItems<PilotDatabase>(), plan.Riders);
    add(cards.TryGetItems<BikePartDatabase>(), plan.Parts);
    return balance;
}

}  // namespace Orvane
