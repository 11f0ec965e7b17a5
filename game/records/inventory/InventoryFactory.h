#pragma once

#include "game/records/Inventory.h"

namespace Orvane::GameStateSystem::InventoryFactory {

/// Every rider and every part, a copy of each.
Engine::Share<Inventory> CreateDefaultDebugInventory();

}  // namespace Orvane::GameStateSystem::InventoryFactory
