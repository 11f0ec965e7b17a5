#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// Shows how many frames are drawn in a second.
class FPSCounter : public Engine::Component {
public:
    float UpdateTime = 0.3f;  // s
    Engine::Ref<Engine::Label> Text;

    void OnFrame() override;

private:
    int _fpsCount = 0;
    float _timer = 0;  // s

    BOOST_DESCRIBE_CLASS(FPSCounter, (Component), (UpdateTime, Text), (), ())
};

}  // namespace Zelvic
