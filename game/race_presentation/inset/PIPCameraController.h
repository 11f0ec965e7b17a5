#pragma once

#include "engine/render/Camera.h"
#include "game/race_presentation/cameras/CameraRig.h"

namespace Orvane::Race {

/// Films what the small picture in the picture shows.
class PIPCameraController final : public Engine::Component {
public:
    /// Off, it costs nothing.
    void ToggleCamera(bool isOn);

    // None changes nothing.
    void ShowCrash(Engine::Object* target) { Show(target, CameraType::RACE); }
    void ShowFinish(Engine::Object* target) { Show(target, CameraType::FINISH); }
    void ShowPlayer(Engine::Object* target) { Show(target, CameraType::THIRD_PERSON); }

private:
    void Show(Engine::Object* target, CameraType type);

    Engine::Ref<CameraRig> _pipCameraRig;
    Engine::Ref<Engine::Camera> _pipCamera;

    BOOST_DESCRIBE_CLASS(PIPCameraController, (Component), (), (), (_pipCameraRig, _pipCamera))
};

}  // namespace Orvane::Race
