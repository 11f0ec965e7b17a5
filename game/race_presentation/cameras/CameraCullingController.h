#pragma once

#include "engine/render/Camera.h"

namespace Orvane::Race {

/// Lets events of a scene file change which layers a camera draws.
class CameraCullingController : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Camera"};

    void SetRaceCameraCullingMask() {
        Change([this](int) { return _raceCameraCullingMask; });
    }
    void AddCameraCullingMask() {
        Change([this](int mask) { return mask | _raceCameraCullingMask; });
    }
    void RemoveCameraCullingMask() {
        Change([this](int mask) { return mask & ~_raceCameraCullingMask; });
    }

private:
    template <class Next>
    void Change(const Next& next) {
        // A race's controls lie in another scene than its camera.
        Engine::Camera* const camera = _camera ? _camera.Get() : Engine::Camera::Main();
        if (camera) {
            camera->CullingMask = next(camera->CullingMask);
        } else {
            TellMissing();
        }
    }
    static void TellMissing();

    Engine::Ref<Engine::Camera> _camera;
    int _raceCameraCullingMask = 0;  // a bit a layer

    BOOST_DESCRIBE_CLASS(CameraCullingController, (Component),
                         (SetRaceCameraCullingMask, AddCameraCullingMask, RemoveCameraCullingMask),
                         (), (_camera, _raceCameraCullingMask))
};

}  // namespace Orvane::Race
