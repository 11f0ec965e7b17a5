/*
 * Offers the drink of a requested popup in several quantities, each on a tile of its own. An offer
 * on the shelf of drinks is multiplied for every tile; failing that, the season's offer goes
 * unchanged on the first tile alone. With neither, the whole container is hidden.
 */
#include "game/economy/shop/DrinkMassPurchase.h"

#include <algorithm>
#include <limits>

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/rewards/DrinkReward.h"
#include "game/rewards/shop/ShopDatabases.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(DrinkMassPurchase);

namespace {

std::shared_ptr<ShopElementData> OfferOn(Utils::ShopType shelf, std::uint16_t drinkID) {
    return GetShopDatabase(shelf)->GetOfferOfDrink(drinkID);
}

}  // namespace

void DrinkMassPurchase::OnCreated() {
    EventBus<DrinkPopupRequestEvent>::Register(*this, [this](const auto& event) {
        if (event.CardData) LoadFromDrinkShop(event.CardData->ID, event.ShopType);
    });
}

void DrinkMassPurchase::LoadFromDrinkShop(std::uint16_t drinkID, Utils::ShopType shopType) {
    using enum Utils::ShopType;
    // A popup opened from the season's shelf skips the shelf of drinks, so that it offers the
    // drink for tickets even if both have it.
    const auto single = shopType == Season ? nullptr : OfferOn(Drinks, drinkID);
    // What the shelf of drinks lacks today may be had for tickets, as long as that one has any.
    const auto forTickets = single ? nullptr : OfferOn(Season, drinkID);
    _massPurchaseContainer->SetActive(single || forTickets);
    for (const DrinkMassPurchaseData& tile : _drinkMassPurchaseDatas) {
        // Compares addresses, so the loop has to go by reference; a copied tile would never be the
        // first.
        const bool isFirst = &tile == &_drinkMassPurchaseDatas.front();
        tile.ShopElement->GetObject().SetActive(single || isFirst);
        if (forTickets && isFirst) tile.ShopElement->InitializeShopElement(forTickets, Season);
        if (!single) continue;
        // Multiplied in 64 bits and then capped: 500,000,000 times 10 is 5,000,000,000, which
        // becomes 4,294,967,295 instead of wrapping to a low price.
        const std::uint64_t price = std::uint64_t{single->Cost.Amount} * tile.Quantity;
        constexpr std::uint64_t Highest = std::numeric_limits<std::uint32_t>::max();
        const Utils::Cost cost = {single->Cost.CurrencyType,
                                  static_cast<std::uint32_t>(std::min(price, Highest))};
        const std::uint32_t bottles = single->Reward->GetAmount() * tile.Quantity;
        // Each tile gets an offer of its own, since the one from the shelf has to keep its single
        // price and amount. The ID stays that of the single offer.
        tile.ShopElement->InitializeShopElement(
            std::make_shared<ShopElementData>(ShopElementData{
                .ID = single->ID,
                .Cost = cost,
                .Reward = std::make_shared<RewardSystem::DrinkReward>(drinkID, bottles)}),
            DrinksPopup);
    }
}

}  // namespace Orvane::Shop
