#include "game/economy/shop/NotEnoughCurrencyPopupDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/IntExtensions.h"
#include "game/economy/shop/ShopAnchorNavigationEvent.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/tabs/SeasonCategory.h"

namespace Orvane {

REGISTER_COMPONENT(NotEnoughCurrencyPopupDisplayer);

namespace {

/// Tickets come from challenges alone. Whoever has no menu around him goes nowhere.
std::string ConfirmKey(CurrencyType currency) {
    if (!Shop::IsShopOpen() || currency == CurrencyType::PREMIUM_WHEEL_SPIN)
        return "Generic.Continue";
    return currency == CurrencyType::SEASON ? "Generic.Challenges" : "Generic.Shop";
}

}  // namespace

void NotEnoughCurrencyPopupDisplayer::OnCreated() {
    EventBus<Shop::NotEnoughCurrencyEvent>::Register(
        *this, [this](const auto& event) { Show(event).Forget("the popup of missing coins"); });
}

Engine::Task<> NotEnoughCurrencyPopupDisplayer::Show(Shop::NotEnoughCurrencyEvent event) {
    const auto run = _loading.Begin();
    _cost = event.Cost;
    const std::uint64_t left =
        Record<CurrencyData>().AmountAfterPurchase(_cost.CurrencyType, _cost.Amount);
    const auto missing = -static_cast<std::int64_t>(left);
    _title->AddOrUpdateVariable(
        "missing",
        fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(_cost.CurrencyType, false),
                    Utils::ToDisplayString(static_cast<double>(missing))));
    _confirmText->SetKey(ConfirmKey(_cost.CurrencyType));
    Open();
    const auto picture = co_await CurrencyUtils::GetCurrencyIcon(_cost.Amount, _cost.CurrencyType);
    if (!run.IsOutdated()) _item->SetSprite(picture);
}

void NotEnoughCurrencyPopupDisplayer::Confirm() {
    Hide();
    if (!Shop::IsShopOpen()) return;
    using Shop::Utils::ShopAnchors;
    switch (_cost.CurrencyType) {
        case CurrencyType::SOFT:
            return Shop::GoToShelf(ShopAnchors::SoftCurrency);
        case CurrencyType::HARD:
            return Shop::GoToShelf(ShopAnchors::HardCurrency);
        case CurrencyType::SEASON:
            EventBus<SeasonCategoryChangedEvent>::Raise(
                {.NewCategory = SeasonCategory::Challenges});
            return EventBus<MainMenuCategoryChangedEvent>::Raise(
                {.SceneType = MainMenuScene::Season});
        case CurrencyType::PREMIUM_WHEEL_SPIN:
            return;
    }
}

}  // namespace Orvane
