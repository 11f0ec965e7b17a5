/*
 * Turns pointer events into two separate pairs of signals, down with up and enter with exit, each
 * pair with its own flag. A closing signal goes out only if its flag was set, so disabling the
 * button after a release raises nothing more.
 */
#include "game/proving_ground/controls/ButtonCustom.h"

#include <utility>

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(ButtonCustom);

void ButtonCustom::OnPointerEnter(const Engine::PointerEvent& event) {
    Button::OnPointerDown(event);  // it gives way under a finger that slid here too
    _pointerEnter = true;
    OnPointerEnterAction.Raise();
}

void ButtonCustom::OnPointerExit(const Engine::PointerEvent& event) {
    Button::OnPointerUp(event);
    Leave();
}

void ButtonCustom::OnPointerDown(const Engine::PointerEvent& event) {
    Button::OnPointerDown(event);
    _pressed = true;
    OnPointerDownAction.Raise();
}

void ButtonCustom::OnPointerUp(const Engine::PointerEvent& event) {
    Button::OnPointerUp(event);
    Release();
}

void ButtonCustom::OnDisabled() {
    Button::OnDisabled();
    Release();
    Leave();
}

void ButtonCustom::Release() {
    // The flag is cleared before the signal is raised, so a listener that asks Pressed() already
    // gets false.
    if (std::exchange(_pressed, false)) OnPointerUpAction.Raise();
}
void ButtonCustom::Leave() {
    if (std::exchange(_pointerEnter, false)) OnPointerExitAction.Raise();
}

}  // namespace Zelvic
