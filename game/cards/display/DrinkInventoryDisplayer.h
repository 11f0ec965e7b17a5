#pragma once

#include "game/cards/display/InventoryDisplayer.h"
#include "game/tables/cards/DrinkDatabase.h"

namespace Orvane {

/// All drinks; or only those that the player has, and behind them those that he can buy today.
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
    bool CanInstantiate(const DrinkData& drink) const override;
    void Sort() override;
    void DisplayItemCount() override;

private:
    Engine::Task<> TakeNewDrink();

    bool _showOnlyOwned = false;
    bool _showAvailableInShop = false;
    SelectItem _onItemSelected;
    bool _isShown = false;

    BOOST_DESCRIBE_CLASS(DrinkInventoryDisplayer, (List), (), (),
                         (_showOnlyOwned, _showAvailableInShop))
};

}  // namespace Orvane
