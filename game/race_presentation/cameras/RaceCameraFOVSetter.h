#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Lets an event of a scene file change a camera's lens.
class RaceCameraFOVSetter : public Engine::Component {
public:
    void SetFOV(float degrees) {
        if (_cam) _cam->FieldOfView = degrees;
    }

private:
    Engine::Ref<Engine::VirtualCamera> _cam;

    BOOST_DESCRIBE_CLASS(RaceCameraFOVSetter, (Component), (SetFOV), (), (_cam))
};

}  // namespace Orvane::Race
