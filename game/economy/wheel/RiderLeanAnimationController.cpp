/*
 * Passes the wheel's turning speed to the rider's animator each frame, so that his lean follows
 * the bike's.
 */
#include "game/economy/wheel/RiderLeanAnimationController.h"

#include <cmath>

#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(RiderLeanAnimationController);

void RiderLeanAnimationController::OnFrame() {
    constexpr int Lean = 1;
    const float speed = _wheel->CurrentRotationSpeed();
    _rider->SetNumber("MoveX", speed);
    // A weight has no side: -0.5 gives 0.5 here, and MoveX keeps the sign.
    _rider->SetLayerWeight(Lean, std::abs(speed));
}

}  // namespace Orvane::WheelSpin
