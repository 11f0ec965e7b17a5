/*
 * Adds to the orbit's horizontal angle in each frame in which the camera's priority is at least 1;
 * at 15 degrees a second, a circle takes 24 s.
 */
#include "game/race_presentation/cameras/RaceCameraFinishDrone.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraFinishDrone);

void RaceCameraFinishDrone::OnCreated() {
    _camera = GetObject().Get<Engine::VirtualCamera>();
    _orbitalFollow = GetObject().Get<Engine::CameraOrbit>();
}

void RaceCameraFinishDrone::OnFrame() {
    if (!_orbitalFollow || !_camera || _camera->Priority() < 1) return;
    _orbitalFollow->Horizontal += _rotationSpeed * Engine::Time::FrameTime();
}

}  // namespace Orvane::Race
