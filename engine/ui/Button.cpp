#include "engine/ui/Button.h"

#include "engine/scene/Register.h"

namespace Engine {

void Button::OnPointerDown(const PointerEvent& event) {
    if (HearsPress(event.PressTime)) Control::OnPointerDown(event);
}

// Files may name Click in their events, too: then something else taps this button.
void Button::OnPointerClick(const PointerEvent& event) {
    if (IsInteractable && HearsPress(event.PressTime)) Click();
}

void Button::OnEnabled() {
    Control::OnEnabled();
    _firstSight.Forget();
}

void Button::OnLate() {
    Control::OnLate();
    if (RestsAtFirst) _firstSight.Follow(GetObject());
}

namespace {

REGISTER_COMPONENT(Button);

}  // namespace

}  // namespace Engine
