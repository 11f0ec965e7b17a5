/*
 * Stores the switch and gives each listed graphic the on or off colour, passing over empty
 * references.
 */
#include "game/ui/toggles/ColorToggler.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ColorToggler);

}  // namespace

void ColorToggler::SetToggled(bool isActive) {
    _isToggled = isActive;
    for (const auto& graphic : _colorsToToggle)
        if (graphic) graphic->Color = isActive ? _onColor : _offColor;
}

}  // namespace Orvane
