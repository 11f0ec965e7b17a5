/*
 * Tells the player how much of a currency he lacks and offers a way to more of it. A
 * NotEnoughCurrencyEvent starts Show, which keeps the cost in _cost, fills the texts and opens the
 * popup before the currency's picture has loaded. Confirm reads the same _cost to pick the row of
 * Sources that it follows.
 */
#include "game/economy/shop/NotEnoughCurrencyPopupDisplayer.h"

#include "engine/base/EnumRows.h"
#include "engine/base/Log.h"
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

using Shop::Utils::ShopAnchors;

/// Where a currency can be had.
struct Source {
    CurrencyType Type;
    const char* NameKey;
    void (*Open)();
};
// Looked up by currency: Show takes the button's label from a row and Confirm runs its Open, so a
// currency that can be a price needs a row here.
constexpr Engine::EnumRows Sources(std::to_array<Source>({
    {CurrencyType::SOFT, "Generic.Shop", [] { Shop::GoToShelf(ShopAnchors::SoftCurrency); }},
    {CurrencyType::HARD, "Generic.Shop", [] { Shop::GoToShelf(ShopAnchors::HardCurrency); }},
    {CurrencyType::SEASON, "Generic.Challenges",
     [] {
         EventBus<SeasonCategoryChangedEvent>::Raise({.NewCategory = SeasonCategory::Challenges});
         EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Season});
     }},
    {CurrencyType::PREMIUM_WHEEL_SPIN, "Generic.Continue", [] {}},  // from challenges alone
}));

}  // namespace

void NotEnoughCurrencyPopupDisplayer::OnCreated() {
    EventBus<Shop::NotEnoughCurrencyEvent>::Register(
        *this, [this](const auto& event) { Show(event).Forget("the popup of missing coins"); });
}

Engine::Task<> NotEnoughCurrencyPopupDisplayer::Show(Shop::NotEnoughCurrencyEvent event) {
    const auto run = _loading.Begin();
    _cost = event.Cost;
    Engine::Log::Info(fmt::format("Not enough currency popup shown {} {}",
                                  Engine::EnumName(_cost.CurrencyType), _cost.Amount));
    const std::uint64_t left =
        Record<CurrencyData>().AmountAfterPurchase(_cost.CurrencyType, _cost.Amount);
    // The balance is too small here, so the unsigned difference has wrapped; read as signed it is
    // negative. With 30 owned and a price of 100, left is 2^64 - 70, which reads as -70, and 70 is
    // shown as missing.
    const auto missing = -static_cast<std::int64_t>(left);
    _title->AddOrUpdateVariable(
        "missing",
        fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(_cost.CurrencyType, false),
                    Utils::ToDisplayString(static_cast<double>(missing))));
    // Whoever has no menu around him goes nowhere.
    _confirmText->SetKey(Shop::IsShopOpen() ? Sources[_cost.CurrencyType].NameKey
                                            : "Generic.Continue");
    Open();
    const auto picture = co_await CurrencyUtils::GetCurrencyIcon(_cost.Amount, _cost.CurrencyType);
    // A newer request may have begun during the wait, and the picture of the older cost mustn't
    // replace its own.
    if (!run.IsOutdated()) _item->SetSprite(picture);
}

void NotEnoughCurrencyPopupDisplayer::Confirm() {
    Hide();
    if (Shop::IsShopOpen()) Sources[_cost.CurrencyType].Open();
}

}  // namespace Orvane
