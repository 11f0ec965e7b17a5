#include "game/menu/hub/BikeInventoryDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(BikeInventoryDisplayer);

void BikeInventoryDisplayer::Sort() {
    List::Sort();
    const auto& inventory = *GameStateSystem::GameState::Current().Inventory;
    std::ranges::stable_partition(_datas,
                                  [&](const Row& bike) { return inventory.HasItem(*bike); });
}

}  // namespace Orvane
