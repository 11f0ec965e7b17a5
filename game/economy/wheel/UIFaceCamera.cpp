/*
 * Gives its object the main camera's rotation at intervals.
 */
#include "game/economy/wheel/UIFaceCamera.h"

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(UIFaceCamera);

void UIFaceCamera::OnLate() {
    _timer -= Engine::Time::FrameTime();
    const Engine::Camera* const camera = Engine::Camera::Main();
    // Without a camera the timer stays run down, so the sign turns on the first frame that has
    // one.
    if (_timer > 0 || !camera) return;
    _timer = _updateInterval;
    GetObject().SetRotation(camera->GetObject().Rotation());
}

}  // namespace Orvane::WheelSpin
