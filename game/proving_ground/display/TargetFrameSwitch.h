#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// Lets the player choose how many frames a second are drawn at most.
class TargetFrameSwitch : public Engine::Component {
public:
    Engine::Ref<Engine::Label> CurrentFpsText;

    void Switch();
    void OnStarted() override;

private:
    void SetRate(int framesPerSecond);

    BOOST_DESCRIBE_CLASS(TargetFrameSwitch, (Component), (CurrentFpsText, Switch), (), ())
};

}  // namespace Zelvic
