/*
 * Rides a motorcycle by setting its rigid body's velocities in each physics step, so that it leans
 * as asked instead of toppling. A step first sorts out paused, crashed and lifted bikes, then runs
 * the car's own step, and compares the local velocity with the one kept from the step before to
 * find a hit. Only a bike that passes these checks gets its weight shifted, is driven back and is
 * balanced. A requested fall is carried out at the start of the next step and lasts until Recover
 * clears it. Whoever stops or places the bike must also drop the remembered velocity, or the
 * change would count as a blow.
 */
#include "game/driving/controllers/BikeController.h"

#include <algorithm>

#include "engine/base/Angle.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

REGISTER_COMPONENT(BikeController);

namespace {

using Orvane::Utils::Clamp;

constexpr int CrashDraws = 5;             // one hard jolt in so many throws the rider
constexpr float ReverseAcceleration = 5;  // m/s²
constexpr float HoldingTorque = -0.001f;  // N m, wakes a wheel without driving it
constexpr float VisibleOffset = 0.0005f;  // m
constexpr Engine::Vector3 CenterOfMassWhileCrashing{0, 0.5f, 0.1f};  // m from where it belongs

}  // namespace

// Relies on the order of Wheels: the front one comes first, the rear one second.
Wheel& BikeController::FrontWheel() const {
    return *Wheels[0];
}

Wheel& BikeController::RearWheel() const {
    return *Wheels[1];
}

void BikeController::OnCreated() {
    CarController::OnCreated();
    RememberParts();
}

void BikeController::OnPhysics() {
    if (_isPaused || _inCrash) return;
    if (RB().IsKinematic) {  // lifted by a repair, which is no fall
        // The velocities before and after the lift have nothing to do with each other, so the
        // comparison starts anew.
        _knowsPrevVelocity = false;
        return;
    }
    if (_pendingCrash) return CrashOut();

    // A bike that was put to sleep has not hit anything.
    if (RB().IsAsleep()) _knowsPrevVelocity = false;
    CarController::OnPhysics();
    const Engine::Vector3 jolt =
        _knowsPrevVelocity ? _prevVelocity - _localVelocity : Engine::Vector3{};
    _prevVelocity = _localVelocity;
    _knowsPrevVelocity = true;
    // Its solid form passes through the ground until it falls: it would sink.
    if (FrontWheel().IsDead() || RearWheel().IsDead()) return RequestCrash();

    const Engine::Quaternion rotation = RB().Rotation();
    const Engine::Vector3 up = rotation * Engine::Vector3::Up;
    // The Y of the turned up vector is the cosine of the tilt. At 90 degrees the limit is 0: the
    // bike falls once its top points below the horizon.
    if (!VehicleIsGrounded() &&
        up.Y < std::cos(Bike.MaxTiltAngleForCrash * Engine::RadiansPerDegree))
        return RequestCrash();
    // Both sides are squared, which saves a root: 100 stands for a change of 10 m/s within one
    // step.
    const bool isHit = jolt.SquaredLength() > Bike.MaxSqrGForceForCrash;
    const bool rollsBack = VehicleIsGrounded() && _localVelocity.Z < -Bike.MaxReverseSpeedForCrash;
    if (isHit || rollsBack) {
        // The draw is repeated in each step in which the condition holds, so a lasting roll
        // backwards gets many chances to end in a fall. Either way the step ends here, without
        // balancing.
        if (Engine::Random::Shared().Integer(0, CrashDraws) == 0) RequestCrash();
        return;
    }

    const int contacts = FeelGround();
    if (CarControl) ShiftWeight(up, contacts);
    if (CurrentGear() == -1) DriveBack(rotation);
    // Comes after ShiftWeight, whose extra pitch and yaw it adds to the body's rotation.
    Balance(rotation, up);
}

// Counts the wheels that stand on it. In the air the last ground still tells how far the bike
// leans: otherwise a hop in a bend would roll it over.
int BikeController::FeelGround() {
    if (!VehicleIsGrounded()) return 0;
    int contacts = 0;
    Engine::Vector3 sum;
    for (const Engine::Ref<Wheel>& wheel : Wheels) {
        if (!wheel->IsGrounded()) continue;
        sum += wheel->Hit().Normal;
        ++contacts;
    }
    // Adding the normals and scaling the sum to length 1 gives the mean direction when the wheels
    // stand on different slopes.
    _groundNormal = sum.Normalized();
    return contacts;
}

void BikeController::ShiftWeight(Engine::Vector3 up, int contacts) {
    const float step = Engine::Time::PhysicsStep;
    // A change of speed, not a speed: with a limit of 2, full input and a step of 0.02 s, each
    // step adds 0.04 rad/s. It needs only the front wheel in the air, so it also works on the rear
    // wheel alone.
    _additionalYawAngular =
        FrontWheel().IsGrounded() ? 0 : Bike.MaxYawAngularInAir * step * Horizontal();
    if (!VehicleIsGrounded()) {
        _additionalPitchAngular = Bike.MaxPitchAngularInAir * step * Pitch();
        return;
    }
    _additionalPitchAngular = 0;

    // Forward, unless the front is low already; back, unless it is high.
    Engine::Vector3 center = COM->LocalPosition();
    if (Pitch() != 0) {
        const float height =
            FrontWheel().GetObject().Position().Y - RearWheel().GetObject().Position().Y;
        const float share = height / Bike.MaxHeightDiffWheelsForChangeCom;
        const bool isForward = Pitch() > 0;
        const Engine::Object& target = isForward ? *FrontComPosition : *RearComPosition;
        // Example for leaning forward with a limit of 1 m: with the front 0.25 m low the blend is
        // 0.25, so the centre goes three quarters of the way to the target. With the front 1 m low
        // it stays where it was, and with the front level or high it goes all the way.
        center = Engine::Lerp(target.LocalPosition(), center, Clamp(isForward ? -share : share));
    }
    RB().CenterOfMass = center;

    if (contacts > 1 || CurrentSpeed() <= Bike.MinSpeedForIntervention) return;
    // At 15 m/s with a scale of 30 the share is 0.5, which makes 50 m/s² out of a base of 100. The
    // lower bound keeps a scale of zero from dividing by zero.
    const float share = Clamp(CurrentSpeed() / std::max(Bike.DownforceSpeedScale, 0.0001f));
    RB().AddAcceleration(-up * (Bike.DownforceBase * share));
}

// Sets the speed of the body itself; the motor torque that the transmission gave the rear wheel
// earlier in the step is replaced.
void BikeController::DriveBack(Engine::Quaternion rotation) {
    RearWheel().SetMotorTorque(RearWheel().RPM() != 0 ? 0 : HoldingTorque);
    const float step = ReverseAcceleration * Engine::Time::PhysicsStep;
    Engine::Vector3 velocity = _localVelocity;
    // The target may differ from the present speed by one step's worth at most. At 1 m/s forward
    // with a step of 0.02 s, a full command for -3 m/s yields 0.9. Without a command the target is
    // 0, so the bike comes to rest.
    velocity.Z =
        std::clamp(-Bike.TargetReverseSpeed * BrakeReverse(), velocity.Z - step, velocity.Z + step);
    RB().SetVelocity(rotation * velocity);
}

// Replaces the roll by one toward the lean that is asked for, and lets the wheels follow the tyres'
// round profile.
void BikeController::Balance(Engine::Quaternion rotation, Engine::Vector3 up) {
    const Engine::Vector3 forward = rotation * Engine::Vector3::Forward;
    // The signed angle about the forward axis from the ground's normal to the bike's up: the cross
    // product gives its sine, the dot product its cosine.
    const float lean = std::atan2(Dot(forward, Cross(_groundNormal, up)), Dot(_groundNormal, up)) *
                       Engine::DegreesPerRadian;
    const float asked = -HorizontalTargetControl * Bike.SpeedRollAngle.At(CurrentSpeed());
    // The wish is limited before the present lean is taken off. If the curve allows 60 degrees, a
    // command of 0.5 asks for -30; at a lean of -10 there are -20 missing, and the rate is looked
    // up at 20.
    const float missing = std::clamp(asked, -Bike.BikeMaxRoll, Bike.BikeMaxRoll) - lean;
    const float rate = Bike.RollAngularLimit.At(std::abs(missing));

    Engine::Vector3 turn = rotation.Inverse() * RB().AngularVelocity();
    turn.X += _additionalPitchAngular;
    // Overwritten, not added to: any roll that the physics produced is lost here, which is what
    // keeps the bike up.
    turn.Z = missing >= 0 ? rate : -rate;
    Engine::Vector3 worldTurn = rotation * turn;
    // Added after turning into world space, so that it acts about the vertical even when the bike
    // leans.
    worldTurn.Y += _additionalYawAngular;
    RB().SetAngularVelocity(worldTurn);

    // At a lean of 45 degrees and a setting of 0.1 m, the wheels move by -0.05 m.
    const float offset = -std::clamp(lean / 90, -1.0f, 1.0f) * Bike.WheelOffsetInMaxRoll;
    for (const Engine::Ref<Wheel>& wheel : Wheels) {
        const Engine::Vector3 place = wheel->GetObject().LocalPosition();
        // What nobody can see is not worth telling the physics.
        if (std::abs(offset - place.X) < VisibleOffset) continue;
        wheel->GetObject().SetLocalPosition({offset, place.Y, place.Z});
    }
}

void BikeController::RequestCrash() {
    // Only leaves a mark, so it can be called in the middle of a step without changing the body
    // there.
    if (!_isPaused && !_inCrash) _pendingCrash = true;
}

void BikeController::CrashOut() {
    _pendingCrash = false;
    // Set before the events are raised, so that a listener's RequestCrash is ignored.
    _inCrash = true;
    const Engine::Vector3 center = COM->LocalPosition();
    RB().CenterOfMass = center + CenterOfMassWhileCrashing;
    OnCrashAction.Raise();
    Bike.OnBikeCrash.Raise();
    BlockControl = true;
    StopEngine();
    // The shifted centre is in force only while the events are raised and the engine stops; the
    // impulse below meets the usual one.
    RB().CenterOfMass = center;
    for (const Engine::Ref<Wheel>& wheel : Wheels)
        wheel->Disable();

    Engine::Random& random = Engine::Random::Shared();
    const float pitch = random.Float(0.5f, 1);
    const float side = random.Float(0, 1) > 0.5f ? 1 : -1;
    const float yaw = random.Float(-0.2f, 0.2f);
    const float roll = random.Float(-0.5f, 0.5f);
    // With a force of 15, the part about X is 7.5 to 15 in either direction, so the bike never
    // falls without a clear push.
    RB().AddTorqueImpulse(Engine::Vector3{side * pitch, yaw, roll} * Bike.CrashTorqueForce);
}

void BikeController::SetPaused(bool isPaused) {
    if (isPaused == _isPaused) return;
    _isPaused = isPaused;
    BlockControl = isPaused;
    if (isPaused) {
        Stop();
        RB().Frozen = Engine::FrozenAxes::All;
    } else {
        RB().Frozen = Engine::FrozenAxes::None;
        // Stop has put the body to sleep, and thawing the axes alone is not relied on to wake it.
        RB().WakeUp();
    }
}

void BikeController::Stop() {
    RB().Sleep();
    _knowsPrevVelocity = false;
}

void BikeController::Recover() {
    // Has to be asked before the flag is cleared; a bike that had not crashed recovers without an
    // event.
    if (_inCrash) Bike.OnBikeRecovered.Raise();
    _inCrash = _pendingCrash = false;
    // A paused bike stays blocked until SetPaused releases it.
    BlockControl = _isPaused;
    _knowsPrevVelocity = false;
    for (const Engine::Ref<Wheel>& wheel : Wheels)
        if (!wheel->IsInitialized()) wheel->Initialize();
}

void BikeController::ResetVehicle() {
    CarController::ResetVehicle();
    Recover();
}

void BikeController::RestoreVehicle() {
    CarController::RestoreVehicle();
    Recover();
}

}  // namespace Zelvic
