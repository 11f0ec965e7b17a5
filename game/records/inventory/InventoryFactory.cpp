/*
 * Builds an inventory for debugging from the rider and part tables. It fills the plain record
 * first and wraps it in an Inventory only at the end.
 */
#include "game/records/inventory/InventoryFactory.h"

#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/InventoryUtils.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::GameStateSystem::InventoryFactory {

Engine::Share<Inventory> CreateDefaultDebugInventory() {
    const auto all = Engine::MakeShare<InventoryData>();
    // Nobody is to be told of each.
    const auto add = [&](const IInventoryData& card) {
        // The level isn't given, so each card starts at the record's default of 1, with one copy
        // to spend on upgrades.
        all->Items.push_back({.ID = InventoryUtils::GetInventoryItemID(card), .Duplicates = 1});
    };
    for (const std::shared_ptr<PilotData>& rider : PilotDatabase::GetInstance()->Items())
        add(*rider);
    for (const std::shared_ptr<BikePartData>& part : BikePartDatabase::GetInstance()->Items())
        add(*part);
    return Engine::MakeShare<Inventory>(all);
}

}  // namespace Orvane::GameStateSystem::InventoryFactory
