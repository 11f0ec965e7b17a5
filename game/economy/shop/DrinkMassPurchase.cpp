#include "game/economy/shop/DrinkMassPurchase.h"

#include <algorithm>
#include <limits>

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/records/economy/ShopDatabases.h"
#include "game/records/rewards/DrinkReward.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(DrinkMassPurchase);

void DrinkMassPurchase::OnCreated() {
    EventBus<DrinkPopupRequestEvent>::Register(*this, [this](const auto& event) {
        if (event.CardData) LoadFromDrinkShop(event.CardData->ID, event.ShopType);
    });
}

void DrinkMassPurchase::LoadFromDrinkShop(std::uint16_t drinkID, Utils::ShopType shopType) {
    const auto shelf = shopType == Utils::ShopType::Season ? shopType : Utils::ShopType::Drinks;
    const auto single = GetShopDatabase(shelf)->GetOfferOfDrink(drinkID);
    _massPurchaseContainer->SetActive(single != nullptr);
    if (!single) return;
    for (const DrinkMassPurchaseData& tile : _drinkMassPurchaseDatas) {
        const std::uint64_t price = std::uint64_t{single->Cost.Amount} * tile.Quantity;
        constexpr std::uint64_t Highest = std::numeric_limits<std::uint32_t>::max();
        const Utils::Cost cost = {single->Cost.CurrencyType,
                                  static_cast<std::uint32_t>(std::min(price, Highest))};
        tile.ShopElement->InitializeShopElement(
            std::make_shared<ShopElementData>(ShopElementData{
                .ID = single->ID,
                .Cost = cost,
                .Reward = std::make_shared<RewardSystem::DrinkReward>(drinkID, tile.Quantity)}),
            Utils::ShopType::DrinksPopup);
    }
}

}  // namespace Orvane::Shop
