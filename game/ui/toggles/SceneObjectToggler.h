#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Orvane {

/// Shows and hides several objects by a switch.
class SceneObjectToggler final : public Engine::Component {
public:
    void Toggle() { SetToggled(!_isToggled); }
    void SetToggled(bool isActive);

private:
    std::vector<Engine::Ref<Engine::Object>> _objectsToToggle;
    bool _isToggled = false;

    BOOST_DESCRIBE_CLASS(SceneObjectToggler, (Component), (Toggle, SetToggled), (),
                         (_objectsToToggle, _isToggled))
};

}  // namespace Orvane
