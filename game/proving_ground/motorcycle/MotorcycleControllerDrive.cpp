// The engine, the gearbox, the steering and the balance of the motorcycle.

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/input/NamedControls.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/motorcycle/AudioEngine.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

using Engine::Vector3;

namespace Orvane::Vehicle {
namespace {

using Utils::Clamp;

constexpr float SteerRate = 2;  // of what is missing, each second
// How hard it rights itself, and how hard it resists any turn, for each kg.
constexpr Vector3 RightingTorque{20, 50, 50};
constexpr float TorqueShare = 0.02f;
constexpr float YawHelp = 0.02f;  // rad/s in each step
constexpr float MovingSpeed = 1;  // m/s

constexpr float CreepThrottle = 0.1f;  // backwards
constexpr float CreepSpeed = 5;        // km/h
constexpr float TopSpeed = 325;        // km/h
constexpr float TopGearShare = 1 / 3.0f;
constexpr float IdleRpm = 1000;
constexpr float RpmRate = 10;         // of what is missing, each second
constexpr float OverRevs = 100;       // turns a minute above the highest
constexpr float RpmLostOverRev = 50;  // in each step
constexpr float RpmLostInAir = 5;
constexpr float ShiftReserve = 2000;  // turns a minute
constexpr float RollingDamping = 0.05f;
constexpr float RollingSpeed = 10;  // km/h

}  // namespace

bool MotorcycleController::IsGrounded() const {
    return FrontWheelCollider->IsGrounded() && RearWheelCollider->IsGrounded();
}

void MotorcycleController::Steer() {
    _steeringAngle = MaxSteerAngle * _horizontalInput;
    const float angle = FrontWheelCollider->SteerAngle();
    // With a physics step of 0.02 s the share is 0.04, so the wheel makes up a twenty-fifth of the
    // missing angle in each step and nears its target ever more slowly.
    const float share = Clamp(SteerRate * Engine::Time::PhysicsStep);
    FrontWheelCollider->SetSteerAngle(angle + (_steeringAngle - angle) * share);
}

void MotorcycleController::StayUpright() {
    const Vector3 turn = _body->AngularVelocity();
    // The cross product points along the axis that turns the bike back up, and its length is the
    // sine of the tilt, so an upright bike gets no righting torque. It has no part about the
    // world's up; the heading is only damped, through `turn`.
    const Vector3 lean = Cross(_body->Rotation() * Vector3::Up, Vector3::Up);
    _body->AddTorqueImpulse((RightingTorque * lean - turn) * (_body->Mass * TorqueShare));
    if (_body->Velocity().Length() > MovingSpeed && IsGrounded()) {
        const float help = _engineRpm < 0 ? -YawHelp : YawHelp;
        _body->SetAngularVelocity(turn + Vector3::Up * (help * _horizontalInput));
    }
    _body->LinearDamping = _verticalInput <= 0 && _speed > RollingSpeed ? RollingDamping : 0;
}

void MotorcycleController::Drive() {
    _acceleration = std::max(_verticalInput, 0.0f);
    // Pulling back gives no throttle until the bike has all but stopped. Then full input of -1
    // becomes -0.1, and the torque below turns negative with it.
    if (_verticalInput < 0 && RearWheelCollider->Rpm() <= 1 && _speed < CreepSpeed)
        _acceleration = CreepThrottle * _verticalInput;

    // One wheel off the ground is enough to end up here. The early return also keeps the automatic
    // gearbox from shifting on revs that say nothing about the speed.
    if (!IsGrounded()) {
        RearWheelCollider->SetMotorTorque(0);
        _engineRpm -= RpmLostInAir;
        return;
    }
    // With the default 14000 the cut comes at 14100. One step later the engine is at 14050 and
    // follows the wheel again.
    if (_engineRpm >= MaxEngineRpm + OverRevs) {
        RearWheelCollider->SetMotorTorque(0);
        _engineRpm -= RpmLostOverRev;
    } else {
        // A wheel at 1000 turns a minute, a ratio of 2 and a final drive of 3 give 6000, so the
        // engine heads for 7000.
        const float rpm = std::abs(RearWheelCollider->Rpm()) * GearRatio[_currentGear] * FinalDrive;
        _engineRpm += (rpm + IdleRpm - _engineRpm) * Clamp(RpmRate * Engine::Time::PhysicsStep);
        const bool isTopGear = _currentGear + 1 == static_cast<int>(GearRatio.size());
        // The gear's ratio doesn't multiply the torque; it acts only through the revs at which the
        // curve is read.
        const float torque = EnginePower.At(_engineRpm) * FinalDrive * _acceleration *
                             (isTopGear ? TopGearShare : 1);
        RearWheelCollider->SetMotorTorque(_speed > TopSpeed ? 0 : torque);
    }
    if (IsAutomatic) ShiftByItself();
}

// Must not be called in first gear, since it reads the ratio before the current one.
float MotorcycleController::RpmInLowerGear() const {
    return std::abs(RearWheelCollider->Rpm()) * GearRatio[_currentGear - 1] * FinalDrive +
           ShiftReserve;
}

void MotorcycleController::ShiftByItself() {
    // The reserve prevents shifting straight back. At a steady 14050 the wheel accounts for 13050
    // in the gear just left, and with 2000 on top that is too much for a maximum of 14000.
    if (_engineRpm > MaxEngineRpm && _currentGear + 1 < static_cast<int>(GearRatio.size()))
        ++_currentGear;
    if (_currentGear == 0 || MaxEngineRpm <= RpmInLowerGear()) return;
    --_currentGear;
    if (!_isBraking && _audioEngine) _audioEngine->ShiftDown().Forget("a gear change");
}

void MotorcycleController::ShiftByHand() {
    if (!IsGrounded()) return;
    if (Engine::NamedControls::WentDown("GearUp")) {
        if (_currentGear + 1 < static_cast<int>(GearRatio.size())) ++_currentGear;
        return;
    }
    if (!Engine::NamedControls::WentDown("GearDown")) return;
    if (_currentGear == 0 || MaxEngineRpm <= RpmInLowerGear()) return;
    --_currentGear;
    if (_currentGear == 0 && !_isBraking && _acceleration == 0 && _audioEngine)
        _audioEngine->ShiftDown().Forget("a gear change");
}

}  // namespace Orvane::Vehicle
