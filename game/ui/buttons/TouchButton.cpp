/*
 * Adds haptics and a tint to the engine's button. Pointer clicks go through Tap, the place where
 * the lock is checked, and a change of the lock repaints the picture.
 */
#include "game/ui/buttons/TouchButton.h"

#include "engine/assets/DataReference.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TouchButton);

}  // namespace

void TouchButton::Tap() {
    if (!IsInteractable) return;
    Click();
    if (_data) _data->Play();
}

void TouchButton::OnPointerClick(const Engine::PointerEvent& event) {
    if (HearsPress(event.PressTime)) Tap();
}

void TouchButton::SetInteractable(bool isInteractable) {
    // The base goes first, because UpdateVisual picks the colour by IsInteractable.
    Button::SetInteractable(isInteractable);
    UpdateVisual();
}

void TouchButton::SetColor(Engine::Color color) {
    if (TargetImage) TargetImage->Color = color;
}

void TouchButton::OnCreated() {
    if (TargetImage) LockedOpacity = 1;  // its colour says enough
    UpdateVisual();
}

}  // namespace Orvane
