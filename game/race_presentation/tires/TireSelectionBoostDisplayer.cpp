#include "game/race_presentation/tires/TireSelectionBoostDisplayer.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireSelectionBoostDisplayer);

using Engine::RectTransform;

void TireSelectionBoostDisplayer::OnCreated() {
    ShowSlot(true);
    ShowSlot(false);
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
    // The middle one of those that the player has, so that there are some on both sides.
    RectTransform* card = CardOf(owned.empty() ? nullptr : owned[(owned.size() - 1) / 2].get());
    if (!card) co_return;
    _scrollScaler->StartMagnetisationTo(*card, false);
    // Two stand side by side; the first one is still a little nearer.
    constexpr float BesideMiddle = 0.4f;
    if (_inventoryDisplayer->GetDatas().size() == 2)
        _scrollScaler->ScrollRectMagnetic()->SetHorizontalPosition(BesideMiddle);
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
    if (!_inventoryDisplayer->HaveItemInInventory(*drink))
        return EventBus<DrinkPopupRequestEvent>::Raise({{.CardData = drink}});
    // Whoever taps the drink itself means the next rider without one.
    for (const bool left : {true, false})
        if (!_slots.Get(left)) return Give(left, drink);
}

void TireSelectionBoostDisplayer::Equip(bool left) {
    if (const std::shared_ptr<DrinkData> drink = SelectedDrink()) Give(left, drink);
}

void TireSelectionBoostDisplayer::Give(bool left, const std::shared_ptr<DrinkData>& drink) {
    if (!_slots.Equip(left, drink)) EventBus<DrinkPopupRequestEvent>::Raise({{.CardData = drink}});
    ShowSlot(left);
}

void TireSelectionBoostDisplayer::Unequip(bool left) {
    _slots.Unequip(left);
    ShowSlot(left);
}

void TireSelectionBoostDisplayer::ShowSlot(bool left) {
    const EquippedDrinkSlot& slot = left ? _leftSlot : _rightSlot;
    const std::shared_ptr<DrinkData>& drink = _slots.Get(left);
    slot.Empty->SetActive(!drink);
    slot.Card->GetObject().SetActive(drink != nullptr);
    if (drink) slot.Card->Display(drink).Forget("a rider's drink");
    _rightIsNext->SetActive(_slots.Get(true) != nullptr);
}

}  // namespace Orvane::Tires
