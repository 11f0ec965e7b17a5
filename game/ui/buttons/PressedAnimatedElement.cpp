/*
 * Hands pointer presses on to a switch of the animator; a TouchButton on the same object can hold
 * the change back.
 */
#include "game/ui/buttons/PressedAnimatedElement.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane {

REGISTER_COMPONENT(PressedAnimatedElement);

void PressedAnimatedElement::OnCreated() {
    _animator = GetObject().Get<Engine::Animator>();
    if (!_animator) Engine::Log::Warning("Animator required! " + GetObject().Path());
}

void PressedAnimatedElement::SetPressed(bool isPressed) {
    const auto* const button = GetObject().Get<TouchButton>();
    // Without a TouchButton nothing counts as locked, so this also works on objects that are no
    // buttons.
    if (!_animator || (button && !button->IsInteractable)) return;
    _animator->SetSwitch("Pressed", isPressed);
}

}  // namespace Orvane
