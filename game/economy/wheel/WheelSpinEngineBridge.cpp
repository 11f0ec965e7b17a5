/*
 * Turns the wheel's rotation speed, whatever its direction, into load and revolutions for the
 * motor's sound, both eased frame by frame.
 */
#include "game/economy/wheel/WheelSpinEngineBridge.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinEngineBridge);

void WheelSpinEngineBridge::OnFrame() {
    const auto follow = [](float& value, float target, float smoothing) {
        // The cap at 1 keeps a long frame from overshooting the target.
        value += (target - value) * std::min(1.0f, Engine::Time::FrameTime() * smoothing);
    };
    const float speed = std::abs(_wheelController->CurrentRotationSpeed());
    Engine::EngineReadings& readings = _engineSound->Readings;
    follow(readings.Load, speed, _smoothing);
    readings.Speed = std::max(readings.Speed, _idleRPM);
    // Half speed aims at 800 + 0.5 * 6200 = 3900.
    follow(readings.Speed, _idleRPM + speed * (_maxRPM - _idleRPM), _rpmSmoothing);
}

}  // namespace Orvane::WheelSpin
