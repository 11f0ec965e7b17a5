/*
 * Holds a switch and two colours; Toggle flips the switch by way of SetToggled.
 */
#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace Orvane {

/// Colours several graphics by a switch.
class ColorToggler final : public Engine::Component {
public:
    void Toggle() { SetToggled(!_isToggled); }
    void SetToggled(bool isActive);

private:
    std::vector<Engine::Ref<Engine::Graphic>> _colorsToToggle;
    Engine::Color _onColor{1, 1, 1, 1};
    Engine::Color _offColor{0.5f, 0.5f, 0.5f, 1};
    // Setting this alone colours nothing: until SetToggled first runs, the graphics keep the
    // colours they have.
    bool _isToggled = false;

    BOOST_DESCRIBE_CLASS(ColorToggler, (Component), (Toggle, SetToggled), (),
                         (_colorsToToggle, _onColor, _offColor, _isToggled))
};

}  // namespace Orvane
