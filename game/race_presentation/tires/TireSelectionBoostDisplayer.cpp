#include "game/race_presentation/tires/TireSelectionBoostDisplayer.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/ui/Aim.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/ScrollViewExtensions.h"
#include "game/rewards/shop/IsDrinkOnSale.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireSelectionBoostDisplayer);

using Engine::RectTransform;
using Teams::TeamSlot;

namespace {
constexpr float SecondsToSee = 2;  // a drink that has come by itself
}

void TireSelectionBoostDisplayer::OnCreated() {
    ShowSlot(TeamSlot::PILOT_A);
    ShowSlot(TeamSlot::PILOT_B);
}

void TireSelectionBoostDisplayer::RefreshInventory() {
    ShowInventory().Forget("the drinks before a race");
}

Engine::Task<> TireSelectionBoostDisplayer::ShowInventory() {
    const auto run = _refresh.Begin();
    co_await _inventoryDisplayer->Display(
        [this](const std::shared_ptr<IInventoryData>& item) { OnDrinkClicked(item); });
    if (run.IsOutdated()) co_return;
    co_await Engine::NextFrame();  // the cards find their places
    if (run.IsOutdated()) co_return;
    std::vector<std::shared_ptr<DrinkData>> owned;
    for (const auto& drink : _inventoryDisplayer->GetDatas())
        if (_inventoryDisplayer->HaveItemInInventory(*drink)) owned.push_back(drink);
    // The middle one of those that the player has, so that there are some on both sides: what he
    // can buy stands behind them.
    RectTransform* card = CardOf(owned.empty() ? nullptr : owned[owned.size() / 2].get());
    if (card) _scrollScaler->StartMagnetisationTo(*card, false);
}

// Also while the list still moves: it is what the player sees there.
std::shared_ptr<DrinkData> TireSelectionBoostDisplayer::SelectedDrink() const {
    const Engine::Object* const card =
        Utils::GetClosestItemToCenter(*_scrollScaler->ScrollRectMagnetic());
    const auto* const drink = card ? card->Get<DrinkCardDisplayer>() : nullptr;
    return drink ? drink->Item() : nullptr;
}

// The first one of the list for no drink.
RectTransform* TireSelectionBoostDisplayer::CardOf(const DrinkData* drink) const {
    for (const auto& child : _inventoryDisplayer->Container().GetObject().Children()) {
        const auto* const card = child->Get<DrinkCardDisplayer>();
        if (card && (!drink || card->Item().get() == drink)) return &RectTransform::Of(*child);
    }
    return nullptr;
}

void TireSelectionBoostDisplayer::OnDrinkClicked(const std::shared_ptr<IInventoryData>& item) {
    const auto drink = std::dynamic_pointer_cast<DrinkData>(item);
    RectTransform* const card = drink ? CardOf(drink.get()) : nullptr;
    if (!card) return;
    if (drink != SelectedDrink()) return _scrollScaler->StartMagnetisationTo(*card, true);
    // Whoever taps the drink itself means the next rider without one.
    for (const TeamSlot rider : Teams::TeamSlots)
        if (!_slots.Get(rider)) return Give(rider, drink);
    _offered = nullptr;  // both keep what they have
    if (!_slots.HasMoreOf(*drink)) Offer(drink);
}

void TireSelectionBoostDisplayer::Equip(TeamSlot rider) {
    if (const std::shared_ptr<DrinkData> drink = SelectedDrink()) Give(rider, drink);
}

void TireSelectionBoostDisplayer::Give(TeamSlot rider, const std::shared_ptr<DrinkData>& drink) {
    _offered = nullptr;
    _hasBought.reset();
    if (!_slots.Equip(rider, drink)) {
        _offered = drink;
        _offeredTo = rider;
        Offer(drink);
    }
    ShowSlot(rider);
}

void TireSelectionBoostDisplayer::Offer(const std::shared_ptr<DrinkData>& drink) {
    if (Shop::IsDrinkOnSale(drink->ID))
        return EventBus<DrinkPopupRequestEvent>::Raise({{.CardData = drink}});
    if (const RectTransform* const card = CardOf(drink.get()))
        card->GetObject().Get<DrinkCardDisplayer>()->PointToQuantity();
}

void TireSelectionBoostDisplayer::Unequip(TeamSlot rider) {
    // Back from the shop, the player taps the place that was empty.
    if (std::exchange(_hasBought, std::nullopt) == rider) return;
    _offered = nullptr;  // what is put back isn't bought
    _slots.Unequip(rider);
    ShowSlot(rider);
}

void TireSelectionBoostDisplayer::ShowSlot(TeamSlot rider) {
    const EquippedDrinkSlot& slot = rider == TeamSlot::PILOT_A ? _pilotA : _pilotB;
    const std::shared_ptr<DrinkData>& drink = _slots.Get(rider);
    slot.Empty->SetActive(!drink);
    slot.Card->GetObject().SetActive(drink != nullptr);
    if (drink) slot.Card->Display(drink).Forget("a rider's drink");
    OnDrinkChanged.Raise(rider);
}

// What is chosen is no longer to be had. The list is built anew when the player buys a drink.
void TireSelectionBoostDisplayer::OnFrame() {
    for (const auto& child : _inventoryDisplayer->Container().GetObject().Children())
        if (auto* const card = child->Get<DrinkCardDisplayer>(); card && card->Item())
            card->SetChosen(_slots.CountChosen(*card->Item()));
    // While the shop's popup still covers the place, he can't have seen what has come.
    if (_hasBought && Engine::Aim(GetObject()).IsReached &&
        (_unseenFor -= Engine::Time::UnscaledFrameTime()) <= 0)
        _hasBought.reset();
    if (!_offered || !_slots.HasMoreOf(*_offered)) return;
    Give(_offeredTo, std::exchange(_offered, nullptr));
    _hasBought = _offeredTo;
    _unseenFor = SecondsToSee;
}

}  // namespace Orvane::Tires
