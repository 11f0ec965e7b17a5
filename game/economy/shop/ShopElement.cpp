/*
 * Shows one offer and starts its sale. InitializeShopElement stores the offer and its shop type,
 * from which the rest is worked out. Changes to the currencies, the day, the season or the
 * language, and a ShopReloadEvent, lead to UpdateVisual, which asks anew what is left and can be
 * paid. OpenPurchasePopup answers with one of four events: the drink's popup, the missing
 * currency, the large card or the plain confirmation.
 */
#include "game/economy/shop/ShopElement.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/IntExtensions.h"
#include "game/economy/shop/ConfirmPurchaseEvent.h"
#include "game/economy/shop/PriceText.h"
#include "game/economy/shop/Purchase.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/rewards/shop/PurchaseEvent.h"
#include "game/rewards/shop/ShopReloadEvent.h"
#include "game/tables/cards/DrinkDatabase.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(ShopElement);

using Utils::ShopType;

// The listeners are set before there is an offer; UpdateVisual does nothing until
// InitializeShopElement has stored one.
void ShopElement::OnCreated() {
    const auto update = [this] { UpdateVisual(); };
    EventBus<ShopReloadEvent>::Register(*this, update);
    Record<CurrencyData>().OnBecomeDirty.Add(*this, update);
    Record<DailyData>().OnBecomeDirty.Add(*this, update);
    Record<CurrentSeasonData>().OnBecomeDirty.Add(*this, update);
    Engine::Localisation::LocaleSelected().Add(*this, [update](const auto&) { update(); });
}

void ShopElement::InitializeShopElement(std::shared_ptr<ShopElementData> offer, ShopType shopType) {
    _shopElementData = std::move(offer);
    _shopType = shopType;
    _rewardHelper->ShowCard(_shopElementData->Reward, *_cardContainer)
        .Forget("the card of an offer");
    if (_mysteryGroup) _mysteryGroup->SetActive(IsPresent());
    // What is wrapped up mustn't shine through a present that was taken.
    _cardContainer->SetActive(!IsPresent());
    UpdateVisual();
}

void ShopElement::UpdateVisual() {
    if (!_shopElementData) return;
    // On a new day this very question fills the shelf anew, and this tile goes.
    const bool isLeft = IsLeft();
    if (!IsAlive()) return;
    _button->SetInteractable(isLeft);
    _lockedGroup->SetActive(!isLeft);
    _priceText->GetObject().SetActive(isLeft);
    SetPrice();
    SetQuantity();
}

bool ShopElement::IsLeft() const {
    return IsOnSale(*_shopElementData, _shopType) && HasRemaining(*_shopElementData, _shopType);
}

// Free and of the day. A free offer of another shop type shows its card openly.
bool ShopElement::IsPresent() const {
    return _shopType == ShopType::Daily && _shopElementData->Cost.Amount == 0;
}

// A free drink is left out, so it is taken like other offers. So are the tiles of DrinksPopup,
// which would otherwise only ask for a drink's popup again.
bool ShopElement::LeadsToDrink() const {
    return _shopElementData->Reward->DataType() == DataType::DRINK &&
           _shopElementData->Cost.Amount > 0 &&
           (_shopType == ShopType::Daily || _shopType == ShopType::Drinks);
}

bool ShopElement::IsShownLarge() const {
    const DataType kind = _shopElementData->Reward->DataType();
    return (kind == DataType::PILOT || kind == DataType::PART) && _shopType != ShopType::Daily &&
           _shopType != ShopType::Season;
}

void ShopElement::SetPrice() {
    constexpr float Dimmed = 0.45f;
    const Utils::Cost& cost = _shopElementData->Cost;
    // A tile that leads to the drink's popup stays bright whatever the player owns, since the
    // price depends on the amount chosen there.
    const bool canPay = LeadsToDrink() || IsPurchasable(cost);
    _priceText->Color.A = canPay ? 1 : Dimmed;
    _priceText->SetText(LeadsToDrink() ? Engine::Localisation::TextOf("Generic.Buy")
                                       : PriceText(cost, canPay));
}

void ShopElement::SetQuantity() {
    const std::uint32_t amount = _shopElementData->Reward->GetAmount();
    const auto left = Remaining(*_shopElementData, _shopType);
    // An amount of 1 goes unsaid except in the drink's popup, where the amount tells the tiles
    // apart. A reward of 5 with 2 of 3 left gives the text for 5, two spaces and 2/3.
    const bool hasAmount =
        RewardSystem::RewardHelper::ShouldShowQuantity(_shopElementData->Reward.get()) &&
        (amount > 1 || _shopType == ShopType::DrinksPopup);
    std::string text = hasAmount ? Orvane::Utils::ToQuantity(amount) : "";
    if (left)
        text += fmt::format("{}{}/{}", text.empty() ? "" : "  ", *left, _shopElementData->Amount);
    _header->SetActive(!text.empty() && !IsPresent());
    _quantityText->SetText(text);
}

void ShopElement::OpenPurchasePopup() {
    if (!_shopElementData || !IsLeft()) return;
    // Comes before the check of the currency, because this tile's own price is not the one to be
    // paid.
    if (LeadsToDrink()) {
        return EventBus<DrinkPopupRequestEvent>::Raise(
            {{.CardData =
                  DrinkDatabase::GetInstance()->GetDataByID(_shopElementData->Reward->ID())},
             _shopType});
    }
    if (!IsPurchasable(_shopElementData->Cost)) {
        Engine::Log::Info("Not Enough Currency");
        return EventBus<NotEnoughCurrencyEvent>::Raise({.Cost = _shopElementData->Cost});
    }
    // The callback holds the offer itself and not the tile, as the shelf may be filled anew before
    // the purchase is completed.
    if (IsShownLarge()) {
        return EventBus<PurchaseEvent>::Raise(
            {.ShopElementData = _shopElementData,
             .OnPurchaseCompleted = [offer = _shopElementData, shopType = _shopType] {
                 Purchase(offer, shopType);
             }});
    }
    EventBus<ConfirmPurchaseEvent>::Raise(
        {.ShopElementData = _shopElementData, .ShopType = _shopType});
}

}  // namespace Orvane::Shop
