#pragma once

#include "engine/scene/Component.h"

namespace Orvane::WheelSpin {

/// Turns a sign in the world to whoever looks at it.
class UIFaceCamera final : public Engine::Component {
public:
    void OnLate() override;

private:
    float _updateInterval = 0.1f;  // s
    float _timer = 0;

    BOOST_DESCRIBE_CLASS(UIFaceCamera, (Component), (), (), (_updateInterval))
};

}  // namespace Orvane::WheelSpin
