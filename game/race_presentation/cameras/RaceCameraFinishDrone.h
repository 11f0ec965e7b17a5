#pragma once

#include "engine/animation/CameraMoves.h"

namespace Orvane::Race {

/// Circles around who is home, as long as its camera may be seen.
class RaceCameraFinishDrone : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

private:
    float _rotationSpeed = 15;  // degrees each second
    Engine::Ref<Engine::VirtualCamera> _camera;
    Engine::Ref<Engine::CameraOrbit> _orbitalFollow;

    BOOST_DESCRIBE_CLASS(RaceCameraFinishDrone, (Component), (), (), (_rotationSpeed))
};

}  // namespace Orvane::Race
