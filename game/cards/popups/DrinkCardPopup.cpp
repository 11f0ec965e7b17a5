#include "game/cards/popups/DrinkCardPopup.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/cards/rewards/DrinkReward.h"
#include "game/economy/shop/ShopDatabases.h"

namespace Orvane {

REGISTER_COMPONENT(DrinkCardPopup);

void DrinkCardPopup::OnCreated() {
    Base::OnCreated();
    EventBus<DrinkPopupRequestEvent>::Register(*this, [this](const DrinkPopupRequestEvent& event) {
        Show(event.CardData).Forget("a drink's popup");
    });
}

void DrinkCardPopup::UpdateUI() {
    _statsDisplayer->Display(*LoadedData());
    OfferDrink();
}

void DrinkCardPopup::OfferDrink() {
    const auto single = Shop::ShopDrinksDatabase::GetInstance()->GetOfferOfDrink(LoadedData()->ID);
    _massPurchaseContainer->SetActive(single != nullptr);
    if (!single) return;
    for (const DrinkMassPurchaseData& tile : _drinkMassPurchaseDatas) {
        const Shop::ShopElementData offer = {
            .ID = single->ID,
            .Cost = {single->Cost.CurrencyType, single->Cost.Amount * tile.Quantity},
            .Reward = std::make_shared<RewardSystem::DrinkReward>(LoadedData()->ID, tile.Quantity)};
        tile.ShopElement->InitializeShopElement(std::make_shared<Shop::ShopElementData>(offer),
                                                Shop::Utils::ShopType::DrinksPopup);
    }
}

}  // namespace Orvane
