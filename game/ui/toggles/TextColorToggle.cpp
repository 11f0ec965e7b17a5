/*
 * Gives the label on its object one of two colours; without a label it does nothing.
 */
#include "game/ui/toggles/TextColorToggle.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TextColorToggle);

}  // namespace

void TextColorToggle::ToggleColor(bool isToggled) {
    if (auto* text = GetObject().Get<Engine::Label>())
        text->Color = isToggled ? _toggleColor : _defaultColor;
}

}  // namespace Orvane
