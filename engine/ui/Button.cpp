#include "engine/ui/Button.h"

#include "engine/scene/Register.h"

namespace Engine {

// Its other caller, Click in the events of files, is what a ButtonClickTrigger would be for.
void Button::OnPointerClick(const PointerEvent&) {
    if (IsInteractable) Click();
}

namespace {

REGISTER_COMPONENT(Button);

}  // namespace

}  // namespace Engine
