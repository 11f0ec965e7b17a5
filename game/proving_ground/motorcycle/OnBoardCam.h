#pragma once

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Orvane::Vehicle {

class MotorcycleController;

/// The view over the handlebar. Its first child is the camera, which ducks behind the screen at
/// speed, its second what that looks at.
class OnBoardCam : public Engine::Component {
public:
    void OnStarted() override;
    void OnFrame() override;

private:
    Engine::Ref<MotorcycleController> _motorcycle;
    Engine::Ref<Engine::Object> _camera;
    Engine::Ref<Engine::Object> _target;
    Engine::Vector3 _cameraStart;

    BOOST_DESCRIBE_CLASS(OnBoardCam, (Component), (), (), ())
};

}  // namespace Orvane::Vehicle
