#include "game/economy/wheel/MotorBikeLeanAnimationController.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(MotorBikeLeanAnimationController);

void MotorBikeLeanAnimationController::OnFrame() {
    const float step = std::min(1.0f, Engine::Time::FrameTime() / _leanSmooth);
    _share += (_wheel->CurrentRotationSpeed() - _share) * step;
    // Two sines that seldom meet look like a struggle for balance.
    const auto time = static_cast<float>(Engine::Time::GameTime());
    const float wobble = std::sin(time * 9) * std::sin(time * 5.3f) * _wobbleAmount;
    // A lean to the right is a turn against the clock about the way ahead.
    _bikeSlot->SetLocalRotation(Engine::Quaternion::Euler(0, 0, -_share * (_maxBikeLean + wobble)));
    _bikeSlot->SetLocalPosition({0, 0, std::abs(_share) * _slide});
}

}  // namespace Orvane::WheelSpin
