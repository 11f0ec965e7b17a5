#pragma once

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

/// A drink for each rider, from a list of which the one in the middle is taken. The left place is
/// rider A's, the right one rider B's.
class TireSelectionBoostDisplayer : public Engine::Component {
public:
    /// Shows the list. Its cards follow the stock by themselves.
    void RefreshInventory();
    const std::shared_ptr<DrinkData>& GetDrink(bool left) const { return _slots.Get(left); }
    /// The riders have taken them.
    void HandDrinks() { _slots.Hand(); }

    /// Puts in the drink in the middle.
    void Equip(bool left);
    /// One that the player lacks is offered to him.
    void Give(bool left, const std::shared_ptr<DrinkData>& drink);
    void Unequip(bool left);

    void OnCreated() override;

private:
    Engine::Task<> ShowInventory();
    /// In the list's middle.
    std::shared_ptr<DrinkData> SelectedDrink() const;
    void OnDrinkClicked(const std::shared_ptr<IInventoryData>& item);
    Engine::RectTransform* CardOf(const DrinkData* drink) const;
    void ShowSlot(bool left);

    Engine::Ref<DrinkInventoryDisplayer> _inventoryDisplayer;
    Engine::Ref<MagneticScrollScaler> _scrollScaler;
    EquippedDrinkSlot _leftSlot;
    EquippedDrinkSlot _rightSlot;
    Engine::Ref<Engine::Object> _rightIsNext;  // seen when a tap on a drink means him

    DrinkSlots _slots;
    Engine::Latest _refresh{*this};

    BOOST_DESCRIBE_CLASS(TireSelectionBoostDisplayer, (Component), (Equip, Unequip), (),
                         (_inventoryDisplayer, _scrollScaler, _leftSlot, _rightSlot, _rightIsNext))
};

}  // namespace Orvane::Tires
