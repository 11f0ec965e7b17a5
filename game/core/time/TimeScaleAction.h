#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Makes the game run faster while it is switched on, for a button to bind to.
class TimeScaleAction : public Engine::Component {
public:
    void ToggleTimeScale() { ToggleTimeScale(!_isToggled); }
    void ToggleTimeScale(bool toggle);
    void Reset();
    /// A scene that goes must not leave the game fast.
    void OnDestroyed() override { Reset(); }

private:
    float _targetTimeScale = 2;
    bool _isToggled = false;

    BOOST_DESCRIBE_CLASS(TimeScaleAction, (Engine::Component),
                         ((void())ToggleTimeScale, (void(bool))ToggleTimeScale, Reset), (),
                         (_targetTimeScale))
};

}  // namespace Orvane
