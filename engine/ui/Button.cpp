#include "engine/ui/Button.h"

#include "engine/scene/Register.h"

namespace Engine {

// Files may name Click in their events, too: then something else taps this button.
void Button::OnPointerClick(const PointerEvent&) {
    if (IsInteractable) Click();
}

namespace {

REGISTER_COMPONENT(Button);

}  // namespace

}  // namespace Engine
