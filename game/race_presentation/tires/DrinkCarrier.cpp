/*
 * Moves a drink from the list to a rider by drag. The start looks up the card under the press and
 * fills `_card` with its drink, the moves keep `_card` at the finger, and the end passes the drink
 * to `_riders`, which equips or offers it. While `_drink` is null, the end changes nothing.
 */
#include "game/race_presentation/tires/DrinkCarrier.h"

#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(DrinkCarrier);

using Engine::Canvas;
using Engine::PointerEvent;
using Engine::RectTransform;
using Engine::Vector2;

// The riders stand aslant above the list, which itself scrolls sideways.
bool DrinkCarrier::TakesDrag(Vector2 way) const {
    // More than half as much up or down as sideways: (10, 6) is taken, (10, 5) isn't.
    return std::abs(way.Y) > 0.5f * std::abs(way.X);
}

std::shared_ptr<DrinkData> DrinkCarrier::DrinkAt(Vector2 screenPoint) const {
    for (const auto& child : GetObject().Children()) {
        const auto* const card = child->Get<DrinkCardDisplayer>();
        const RectTransform& place = RectTransform::Of(*child);
        if (card && place.Rect().Contains(Canvas::ToLocal(place, screenPoint))) return card->Item();
    }
    return nullptr;
}

void DrinkCarrier::OnDragStart(const PointerEvent& event) {
    _drink = DrinkAt(event.PressPosition);
    if (!_drink) return;
    _card->GetObject().SetActive(true);
    _card->Display(_drink).Forget("a drink on its way to a rider");
}

void DrinkCarrier::OnDrag(const PointerEvent& event) {
    RectTransform& card = _card->Transform();
    card.SetAnchoredPosition(Canvas::ToLocal(*card.ParentRect(), event.Position));
}

void DrinkCarrier::OnDragEnd(const PointerEvent& event) {
    const std::shared_ptr<DrinkData> drink = std::exchange(_drink, nullptr);
    if (!drink) return;
    _card->GetObject().SetActive(false);
    const RectTransform& list = RectTransform::Of(GetObject());
    // Let go below the list's upper edge, the drink is given to nobody.
    if (Canvas::ToLocal(list, event.Position).Y < list.Rect().Max.Y) return;
    const bool isLeft = Canvas::ToLocal(*_card->Transform().ParentRect(), event.Position).X < 0;
    _riders->Give(isLeft ? Teams::TeamSlot::PILOT_A : Teams::TeamSlot::PILOT_B, drink);
}

}  // namespace Orvane::Tires
