#pragma once

#include "engine/ui/Label.h"

namespace Orvane {

/// Two colours for the text of its object.
class TextColorToggle final : public Engine::Component {
public:
    void ToggleColor(bool isToggled);

private:
    Engine::Color _defaultColor{1, 1, 1, 1};
    Engine::Color _toggleColor{1, 1, 1, 1};

    BOOST_DESCRIBE_CLASS(TextColorToggle, (Component), (ToggleColor), (),
                         (_defaultColor, _toggleColor))
};

}  // namespace Orvane
