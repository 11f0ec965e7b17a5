/*
 * Turns the phone's sideways tilt into a smoothed steering value from -1 to 1, with drift help
 * added unless the handbrake is on.
 */
#include "game/proving_ground/controls/AccelerometerControls.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/input/Accelerometer.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/controls/DriftHelp.h"

namespace Zelvic {

REGISTER_COMPONENT(AccelerometerControls);

using Orvane::Utils::Clamp;

void AccelerometerControls::OnFrame() {
    if (!UserInput()) return;
    const float tilt = Engine::Accelerometer::Acceleration().X * 90;
    // Steering grows from 0 at the zone's edge: -27.5 degrees leave 22.5 of 45, so -0.5.
    const float beyond = std::max(std::abs(tilt) - DeadZone, 0.0f);
    const float share = Clamp(std::copysign(beyond, tilt) / MaxAngle, -1, 1);
    const CarController* car = UserInput()->Car();
    const float help = car && !car->InHandBrake() ? DriftHelp(car) : 0;
    // At the default 500, frames of 2 ms or longer follow at once.
    _horizontalAxis += (Clamp(share + help, -1, 1) - _horizontalAxis) *
                       Clamp(Engine::Time::FrameTime() * AccelerometerLerpSpeed);
    UserInput()->SetSteer(_horizontalAxis);
}

}  // namespace Zelvic
