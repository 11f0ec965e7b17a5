#include "engine/ui/Button.h"

#include "engine/scene/Register.h"

namespace Engine {

void Button::OnPointerClick(const PointerEvent&) {
    if (IsInteractable) Click();
}

namespace {

REGISTER_COMPONENT(Button);

}  // namespace

}  // namespace Engine
