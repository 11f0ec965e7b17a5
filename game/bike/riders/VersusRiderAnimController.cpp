/*
 * Plays an endless loop without a bike: two curves over a fixed duration drive the same animator
 * numbers that a rider gets in a race.
 */
#include "game/bike/riders/VersusRiderAnimController.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(VersusRiderAnimController);

void VersusRiderAnimController::OnStarted() {
    // OnFrame() uses the animator without a check, so the component turns itself off when there is
    // none.
    if (!_animator) return SetEnabled(false);
    _animator->SetLayerWeight(_moveLayer, 1);
    _currentTime = 0;
}

void VersusRiderAnimController::OnFrame() {
    // The place in the loop from 0 to below 1: with 5 s, second 12 gives 2 / 5 = 0.4.
    const float moment = std::fmod(_currentTime, _animationDuration) / _animationDuration;
    const auto between = [moment](Engine::Vector2 range, const Engine::Curve& curve) {
        return std::lerp(range.X, range.Y, Utils::Clamp(curve.At(moment), 0, 1));
    };
    _animator->SetNumber("MoveY", between(_moveYRange, _moveYCurve));
    _animator->SetNumber("MoveX", between(_moveXRange, _moveXCurve));
    _currentTime += Engine::Time::FrameTime();
}

}  // namespace Orvane::Vehicle
