/*
 * Follows a thumb by its movement, not its place, so the stick starts from the middle wherever the
 * thumb went down. The movement adds up in _stickPos, from which each axis gets its value; the end
 * of the drag, or disabling, puts both back to zero.
 */
#include "game/proving_ground/controls/MobileStickUI.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Zelvic {

REGISTER_COMPONENT(MobileStickUI);

void MobileStickUI::OnDrag(const Engine::PointerEvent& event) {
    const auto& rect = Engine::RectTransform::Of(GetObject());
    const Engine::Vector2 way = Engine::Canvas::ToLocal(rect, event.Position) -
                                Engine::Canvas::ToLocal(rect, event.Position - event.Movement);
    Engine::Vector2 place = _stickPos + way;
    // Past the rim only the length is cut, not the direction: (300, 400) becomes (120, 160) at a
    // radius of 200.
    if (place.Length() > MaxRadius) place *= MaxRadius / place.Length();
    MoveStick(place);
    _inputValue = {AxisValue(place.X), AxisValue(place.Y)};
}

float MobileStickUI::AxisValue(float way) const {
    if (std::abs(way) <= DeadZone) return 0;
    return (way - std::copysign(DeadZone, way)) / (MaxRadius + DeadZone);
}

void MobileStickUI::MoveStick(Engine::Vector2 place) {
    _stickPos = place;
    if (StickIcon) Engine::RectTransform::Of(*StickIcon).SetAnchoredPosition(place);
}

void MobileStickUI::Release() {
    _isPressed = false;
    _inputValue = {};
    MoveStick({});
}

void MobileStickUI::OnDisabled() {
    Component::OnDisabled();
    Release();
}

}  // namespace Zelvic
