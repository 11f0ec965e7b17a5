/*
 * Moves a camera's field of view to a goal at a constant speed, which SetFOV works out and OnFrame
 * applies until it is 0 again.
 */
#include "game/race_presentation/cameras/RaceCameraFOVSetter.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraFOVSetter);

void RaceCameraFOVSetter::SetFOV(float degrees) {
    if (!_cam) return;
    _goal = degrees;
    // From 40 to 60 degrees in 2 s makes 10 degrees a second. Without a duration the speed is 0,
    // and the goal is set at once.
    _speed = _seconds > 0 ? std::abs(degrees - _cam->FieldOfView) / _seconds : 0;
    if (_speed == 0) _cam->FieldOfView = degrees;
}

void RaceCameraFOVSetter::OnFrame() {
    if (!_cam || _speed == 0) return;
    _cam->FieldOfView =
        Utils::MoveTowards(_cam->FieldOfView, _goal, _speed * Engine::Time::FrameTime());
    if (_cam->FieldOfView == _goal) _speed = 0;
}

}  // namespace Orvane::Race
