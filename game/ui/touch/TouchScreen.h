#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Raises a TouchScreenEvent in each frame in which a finger is on the screen.
class TouchScreen final : public Engine::Component {
public:
    void OnFrame() override;

private:
    BOOST_DESCRIBE_CLASS(TouchScreen, (Component), (), (), ())
};

}  // namespace Orvane
