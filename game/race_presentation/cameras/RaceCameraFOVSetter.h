#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Lets an event of a scene file change a camera's lens: at once, or little by little.
class RaceCameraFOVSetter : public Engine::Component {
public:
    void SetFOV(float degrees);

    void OnFrame() override;

private:
    Engine::Ref<Engine::VirtualCamera> _cam;
    float _seconds = 0;  // that it takes

    float _goal = 0;   // degrees
    float _speed = 0;  // degrees a second

    BOOST_DESCRIBE_CLASS(RaceCameraFOVSetter, (Component), (SetFOV), (), (_cam, _seconds))
};

}  // namespace Orvane::Race
