#include "game/race_presentation/tires/DrinkSlots.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/tips/TipContextSystem.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"

namespace Orvane::Tires {

DrinkSlots::~DrinkSlots() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<GameStateSystem::IGameStateService>()) return;  // the game ends
    Unequip(true);
    Unequip(false);
}

bool DrinkSlots::Equip(bool left, const std::shared_ptr<DrinkData>& drink) {
    Unequip(left);
    const GameStateSystem::InventoryData& stock = *Record<Inventory>().Data;
    if (!stock.HasItem(*drink)) return false;
    stock.RemoveItem(*drink, 1);
    drink->SetDirty();  // its cards show one less
    Slot(left) = drink;
    TipContextSystem::IncrDrinksCount(true);
    return true;
}

void DrinkSlots::Unequip(bool left) {
    const std::shared_ptr<DrinkData> drink = std::exchange(Slot(left), nullptr);
    if (!drink) return;
    Record<Inventory>().Data->ReturnItem(*drink);
    TipContextSystem::IncrDrinksCount(false);
}

}  // namespace Orvane::Tires
