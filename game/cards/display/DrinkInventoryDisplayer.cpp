/*
 * Lists drinks as cards: the whole catalogue, or what the player owns and, if allowed, what the
 * shop sells. CanInstantiate picks the rows and Sort orders them. A newly added drink runs an
 * owned-only list again with the callback kept from the last Display, and a shop reload rewrites
 * the count.
 */
#include "game/cards/display/DrinkInventoryDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/rewards/shop/IsDrinkOnSale.h"
#include "game/rewards/shop/ShopReloadEvent.h"

namespace Orvane {

REGISTER_COMPONENT(DrinkInventoryDisplayer);

void DrinkInventoryDisplayer::OnStarted() {
    Record<Inventory>().Data->OnNewDrinkAdded.Add(
        *this, [this](DrinkData&) { TakeNewDrink().Forget("a new drink"); });
    EventBus<Shop::ShopReloadEvent>::Register(*this, [this] { DisplayItemCount(); });
}

Engine::Task<> DrinkInventoryDisplayer::Display(SelectItem onItemSelected) {
    // A copy is kept before the move below, since TakeNewDrink needs the callback to display the
    // list again.
    _onItemSelected = onItemSelected;
    _isShown = true;
    return List::Display(std::move(onItemSelected));
}

Engine::Task<> DrinkInventoryDisplayer::TakeNewDrink() {
    // A list of all drinks has its card already, which follows by itself.
    if (!_isShown || !_showOnlyOwned) return {};
    return List::Display(_onItemSelected);
}

bool DrinkInventoryDisplayer::CanInstantiate(const DrinkData& drink) const {
    return !_showOnlyOwned || HaveItemInInventory(drink) ||
           (_showAvailableInShop && Shop::IsDrinkOnSale(drink.ID));
}

void DrinkInventoryDisplayer::Sort() {
    if (!_showOnlyOwned) return List::Sort();
    // False sorts before true, so owned drinks come first and rarity counts within each group: an
    // owned drink of high rarity still precedes an unowned one of low rarity. Equal pairs keep
    // their order.
    std::ranges::stable_sort(_datas, {}, [this](const Row& drink) {
        return std::pair(!HaveItemInInventory(*drink), drink->Rarity);
    });
}

std::vector<DrinkInventoryDisplayer::Row> DrinkInventoryDisplayer::GetItemsToDisplay() {
    Initialize();
    Sort();
    // Filtering a copy leaves _datas whole, so a drink left out now can appear at the next call.
    std::vector<Row> drinks = _datas;
    std::erase_if(drinks, [this](const Row& drink) { return !CanInstantiate(*drink); });
    return drinks;
}

std::vector<DrinkInventoryDisplayer::Row> DrinkInventoryDisplayer::GetItemsInventoryToDisplay()
    const {
    std::vector<Row> drinks;
    for (auto& [drink, owned] : Record<Inventory>().Data->TryGetItems<DrinkDatabase>())
        drinks.push_back(drink);
    std::ranges::stable_sort(drinks, {}, &DrinkData::Rarity);
    return drinks;
}

bool DrinkInventoryDisplayer::HaveItemInInventory(const DrinkData& drink) const {
    return Record<Inventory>().HasItem(drink);
}

void DrinkInventoryDisplayer::DisplayItemCount() {
    auto* const text = _itemCount ? _itemCount->GetObject().Get<Engine::LocalizedText>() : nullptr;
    if (!text) return;
    const auto owned = Record<Inventory>().Data->GetTotalItems(DataType::DRINK);
    text->AddOrUpdateVariable("number", std::to_string(owned));
}

}  // namespace Orvane
