// The brakes and the steering of a car.

#include <algorithm>

#include "engine/base/Time.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {
namespace {

using Orvane::Utils::Clamp;

constexpr float BurnoutSpeed = 5;          // m/s
constexpr float BurnoutYaw = 5;            // a factor on the help
constexpr float MinAngleForHelp = 0.001f;  // degrees
constexpr float MaxAngleForResistance = 150;
constexpr float FullResistanceAngle = 60;
constexpr float DriftLimitRate = 10;  // each second

}  // namespace

// While the hand brake is held, the method ends early and sets no brake torque. Otherwise every
// wheel gets a torque each time, either 0 or the current one.
void CarController::UpdateBrakes() {
    _absIsActive = false;
    if (_inHandBrake) {
        for (const Engine::Ref<Wheel>& wheel : Wheels)
            wheel->SetHandBrake(true);
        return;
    }
    const bool isBurnout =
        _currentAcceleration > 0 && _currentBrake > 0 && CurrentSpeed() < BurnoutSpeed;
    const bool hasAntiLock = Steer.ABS > 0 && _currentBrake > 0;
    for (const Engine::Ref<Wheel>& wheel : Wheels) {
        // More ABS lowers the slip at which a wheel counts as locking: 0.5 gives a threshold of
        // 2.2, and 1 gives 1.6.
        const bool isLocking =
            hasAntiLock && wheel->ForwardSlipNormalized() > 2.8f - 1.2f * Steer.ABS;
        // In a burnout the driven wheels are let go so that they can spin, while the others stay
        // braked and hold the car. Burnout takes precedence over the anti-lock, which then neither
        // releases a wheel nor reports itself active.
        const bool isReleased = isBurnout ? wheel->DriveWheel : isLocking;
        _absIsActive |= isLocking && !isBurnout;
        wheel->SetBrakeTorque(isReleased ? 0 : _currentBrake);
    }
}

void CarController::UpdateSteering() {
    const float speed = CurrentSpeed();
    const float angle = VelocityAngle();
    const float limit = Steer.MaxSteerAngle;
    // The angle lies between the nose and the motion, in degrees. Help needs a real slide, enough
    // speed and a forward gear.
    const bool isHelped = std::abs(angle) > MinAngleForHelp &&
                          std::abs(angle) < Steer.MaxVelocityAngleForHelp &&
                          speed > Steer.MinSpeedForHelp && _currentGear > 0;
    float counter = 0;
    if (isHelped) {
        if (std::any_of(_steeringWheels.begin(), _steeringWheels.end(),
                        [](const auto& wheel) { return wheel->IsGrounded(); }))
            HelpYaw();
        // Steers the wheels toward where the car is moving. With an intensity of 0.8, a slide of
        // 20 degrees gives 16, and one of 40 gives 32, cut to a limit of 25.
        counter = std::clamp(angle * Steer.HelpDriftIntensity, -limit, limit);
    } else if (speed < Steer.MinSpeedForHelp && _currentAcceleration > 0 && _currentBrake > 0) {
        Engine::Vector3 turn = RB().AngularVelocity();
        turn.Y += Engine::Time::PhysicsStep * BurnoutYaw * _horizontalControl *
                  Steer.HandBrakeAngularHelpCurve.At(std::abs(turn.Y));
        RB().SetAngularVelocity(turn);
    }

    const bool isForward = VehicleDirection() == 1;
    // How far the slide angle moved in the last physics step, scaled down: with a limit of 25, a
    // change of 9 degrees adds 2.5.
    const float feedForward = isForward ? (angle - PrevVelocityAngle()) * (limit / 90) : 0;
    // The share reduces both the driver's input and the turning rate, but not the
    // counter-steering.
    const float share = Steer.EnableSteerLimit && isForward ? Steer.SteerLimitCurve.At(speed) : 1;
    const float target = std::clamp(counter + share * _horizontalControl * limit, -limit, limit);

    // True if the last step brought the wheels nearer to the direction of motion without reaching
    // it. It compares the last two steer angles, so it must come before _prevSteerAngle is
    // overwritten.
    const bool isClosing = (_prevSteerAngle > _currentSteerAngle && _currentSteerAngle > angle) ||
                           (_prevSteerAngle < _currentSteerAngle && _currentSteerAngle < angle);
    const Engine::Curve& rates = isHelped && !isClosing ? Steer.SteerChangeSpeedFromVelocity
                                                        : Steer.SteerChangeSpeedToVelocity;
    const float step =
        share * rates.At(std::abs(angle - _currentSteerAngle)) * Engine::Time::PhysicsStep;
    _prevSteerAngle = _currentSteerAngle;
    const float next = std::clamp(target, _currentSteerAngle - step, _currentSteerAngle + step);
    // The feed-forward is added after the rate limit, so it acts at once, and the sum must be
    // clamped again.
    _currentSteerAngle = std::clamp(next + feedForward, -limit, limit);
    for (const Engine::Ref<Wheel>& wheel : _steeringWheels)
        wheel->SetSteerAngle(_currentSteerAngle);
}

// In a slide the body turns as its driver would like it to.
void CarController::HelpYaw() {
    Engine::Vector3 turn = RB().AngularVelocity();
    const float angle = VelocityAngle();
    const float yaw = turn.Y;
    // The time step is already in here, so what is built from it can be added straight to the
    // angular velocity. At half of MaxSpeedForMaxAngularHelp the help is half as strong.
    const float control = _horizontalControl *
                          Clamp(CurrentSpeed() / Steer.MaxSpeedForMaxAngularHelp) *
                          Engine::Time::PhysicsStep;
    float added = 0;
    // Applies if the driver steers toward the motion or not at all. The sign flip makes the
    // curve's input positive while the yaw is opposite in sign to the slide angle, whichever side
    // the car slides to.
    if (_horizontalControl * angle >= 0 && std::abs(angle) < MaxAngleForResistance)
        added = control * Steer.DriftResistanceCurve.At(angle < 0 ? yaw : -yaw) *
                Clamp(std::abs(angle) / FullResistanceAngle);
    // The hand brake reads this curve at zero or below, the burnout in UpdateSteering at zero or
    // above, so a change to one half leaves the other alone.
    if (_inHandBrake) added += control * Steer.HandBrakeAngularHelpCurve.At(-std::abs(yaw));

    const float limit = Steer.DriftLimitAngle;
    if (limit > 0 && angle * yaw < 0) {
        const auto grounded = std::count_if(Wheels.begin(), Wheels.end(),
                                            [](const auto& wheel) { return wheel->IsGrounded(); });
        const float share = static_cast<float>(grounded) / static_cast<float>(Wheels.size());
        // With a limit of 40 degrees, all of the yaw is kept up to 20, half at 30 and none from 40
        // on.
        const float kept = Clamp((std::abs(angle) - limit) / (limit * 0.5f - limit));
        // The surplus yaw goes gradually: with all wheels grounded and a step of 0.02 s, a fifth
        // of it each step. Wheels in the air weaken this.
        turn.Y += (yaw * kept - yaw) * Clamp(Engine::Time::PhysicsStep * share * DriftLimitRate);
    }
    turn.Y += added;
    if (turn.Y != yaw) RB().SetAngularVelocity(turn);
}

}  // namespace Zelvic
