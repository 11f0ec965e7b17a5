#pragma once

#include <optional>

#include "engine/base/Latest.h"
#include "game/cards/display/DrinkCardDisplayer.h"
#include "game/cards/display/DrinkInventoryDisplayer.h"
#include "game/race_presentation/tires/DrinkSlots.h"
#include "game/ui/scroll/MagneticScrollScaler.h"

namespace Orvane::Tires {

/// The place for one rider's drink.
struct EquippedDrinkSlot {
    Engine::Ref<DrinkCardDisplayer> Card;
    Engine::Ref<Engine::Object> Empty;  // seen while there is no card

    BOOST_DESCRIBE_CLASS(EquippedDrinkSlot, (), (Card, Empty), (), ())
};

/// A drink for each rider, from a list of which the one in the middle is taken.
class TireSelectionBoostDisplayer : public Engine::Component {
public:
    /// Shows the list. Its cards follow the stock by themselves.
    void RefreshInventory();
    const std::shared_ptr<DrinkData>& GetDrink(Teams::TeamSlot rider) const {
        return _slots.Get(rider);
    }
    /// The race takes them.
    void TakeDrinks() { _slots.Take(); }

    /// Puts in the drink in the middle.
    void EquipPilotA() { Equip(Teams::TeamSlot::PILOT_A); }
    void EquipPilotB() { Equip(Teams::TeamSlot::PILOT_B); }
    /// One that the player lacks is offered to him; the rider gets it once he has bought it.
    void Give(Teams::TeamSlot rider, const std::shared_ptr<DrinkData>& drink);
    void UnequipPilotA() { Unequip(Teams::TeamSlot::PILOT_A); }
    void UnequipPilotB() { Unequip(Teams::TeamSlot::PILOT_B); }

    /// He has one now, or none any more.
    Engine::Signal<Teams::TeamSlot> OnDrinkChanged;

    void OnCreated() override;
    void OnFrame() override;

private:
    Engine::Task<> ShowInventory();
    /// In the list's middle.
    std::shared_ptr<DrinkData> SelectedDrink() const;
    void OnDrinkClicked(const std::shared_ptr<IInventoryData>& item);
    Engine::RectTransform* CardOf(const DrinkData* drink) const;
    void Equip(Teams::TeamSlot rider);
    /// What the player has run out of: in the shop's popup, if it is on sale.
    void Offer(const std::shared_ptr<DrinkData>& drink);
    void Unequip(Teams::TeamSlot rider);
    void ShowSlot(Teams::TeamSlot rider);

    Engine::Ref<DrinkInventoryDisplayer> _inventoryDisplayer;
    Engine::Ref<MagneticScrollScaler> _scrollScaler;
    EquippedDrinkSlot _pilotA;
    EquippedDrinkSlot _pilotB;

    DrinkSlots _slots;
    std::shared_ptr<DrinkData> _offered;
    Teams::TeamSlot _offeredTo = Teams::TeamSlot::PILOT_A;
    std::optional<Teams::TeamSlot> _hasBought;  // whose drink has come by itself
    float _unseenFor = 0;                       // seconds that he still has to see it
    Engine::Latest _refresh{*this};

    BOOST_DESCRIBE_CLASS(TireSelectionBoostDisplayer, (Component),
                         (EquipPilotA, EquipPilotB, UnequipPilotA, UnequipPilotB), (),
                         (_inventoryDisplayer, _scrollScaler, _pilotA, _pilotB))
};

}  // namespace Orvane::Tires
