#pragma once

#include "game/cards/DrinkDatabase.h"
#include "game/cards/display/InventoryDisplayer.h"

namespace Orvane {

/// The drinks, or only those that the player has.
class DrinkInventoryDisplayer final : public InventoryDisplayer<DrinkData, DrinkDatabase> {
    using List = InventoryDisplayer<DrinkData, DrinkDatabase>;

public:
    void OnStarted() override;
    Engine::Task<> Display(SelectItem onItemSelected) override;

    std::vector<Row> GetItemsToDisplay();
    /// The player's own, by rarity.
    std::vector<Row> GetItemsInventoryToDisplay() const;
    bool HaveItemInInventory(const DrinkData& drink) const;
    bool HaveItemsInventoryToDisplay() const { return !GetItemsInventoryToDisplay().empty(); }

protected:
    bool CanInstantiate(const DrinkData& drink) const override {
        return !_showOnlyOwned || HaveItemInInventory(drink);
    }
    void Sort() override;
    void DisplayItemCount() override;

private:
    Engine::Task<> TakeNewDrink();

    bool _showOnlyOwned = false;
    SelectItem _onItemSelected;
    bool _isShown = false;

    BOOST_DESCRIBE_CLASS(DrinkInventoryDisplayer, (List), (), (), (_showOnlyOwned))
};

}  // namespace Orvane
