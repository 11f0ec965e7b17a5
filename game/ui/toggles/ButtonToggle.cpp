/*
 * Lets the clicks of the object's button flip the toggle; the class ignores pointer events itself,
 * so one tap doesn't count twice.
 */
#include "game/ui/toggles/ButtonToggle.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ButtonToggle);

}  // namespace

void ButtonToggle::OnCreated() {
    _button = GetObject().Get<Engine::Button>();
    if (_button) _button->Clicked.Add(*this, &BetterToggle::Toggle);
    InitializeIfNeeded();
}

}  // namespace Orvane
