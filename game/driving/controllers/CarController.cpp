/*
 * Prepares a car's gear ratios, wheel groups and torque share once, then runs its physics step in
 * a fixed order: vehicle, engine, transmission, brakes, steering, and the driver's commands last.
 * The engine and gearbox work from what is prepared here, so the wheels and settings must be
 * filled in before creation. Resets and repairs extend those of the vehicle.
 */
#include "game/driving/controllers/CarController.h"

#include <algorithm>

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/driving/player/PlayerController.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

REGISTER_COMPONENT(CarController);

void CarController::OnCreated() {
    VehicleController::OnCreated();
    // Stored at gear + 1. Reverse is negative, which later turns the torque around, and neutral is
    // 0.
    _allGearsRatio = {-Gearbox.ReverseGearRatio * Gearbox.MainRatio, 0};
    for (const float ratio : Gearbox.GearsRatio)
        _allGearsRatio.push_back(ratio * Gearbox.MainRatio);

    for (const Engine::Ref<Wheel>& wheel : Wheels) {
        if (wheel->DriveWheel) _driveWheels.push_back(wheel);
        if (wheel->IsSteeringWheel()) _steeringWheels.push_back(wheel);
    }
    // At least 1, so a car without driven wheels doesn't divide by zero. With two, 400 N m become
    // 200 each.
    const std::size_t shares = std::max<std::size_t>(_driveWheels.size(), 1);
    _maxMotorTorque = Engine.MaxMotorTorque / static_cast<float>(shares);
    _boostAmount = Engine.BoostAmount;
    if (StartEngineInAwake) {
        _engineIsOn = true;
        _engineRPM = Engine.MinRPM;
    }
    if (SteerWheel) _steerWheelStartAngle = SteerWheel->LocalRotation().EulerAngles().X;
}

void CarController::OnPhysics() {
    VehicleController::OnPhysics();
    UpdateEngine();
    UpdateTransmission();
    UpdateBrakes();
    UpdateSteering();
    ReadControl();
    if (!SteerWheel) return;
    // At half the greatest steering angle, a wheel with 450 degrees turns by 225.
    const float turn = _currentSteerAngle / Steer.MaxSteerAngle * SteerWheelMaxAngle;
    SteerWheel->SetLocalRotation(
        Engine::Quaternion::AngleAxis(_steerWheelStartAngle, Engine::Vector3::Right) *
        Engine::Quaternion::AngleAxis(turn, -Engine::Vector3::Forward));
}

void CarController::ReadControl() {
    if (!CarControl) {
        _horizontalControl = 0;
        _inHandBrake = true;  // or it would roll away
        return;
    }
    // The raw commands are kept even while control is blocked; only the effective steering and
    // hand brake below are suppressed.
    _acceleration = CarControl->Acceleration();
    _brakeReverse = CarControl->BrakeReverse();
    _horizontal = CarControl->Horizontal();
    _pitch = CarControl->Pitch();
    _boost = CarControl->Boost();
    _handBrake = CarControl->HandBrake();
    _horizontalControl = BlockControl ? 0 : _horizontal;
    _inHandBrake = !BlockControl && _handBrake;
}

bool CarController::IsWrecked() const {
    // A missing wheel counts as a dead one.
    const auto isDead = [](const Engine::Ref<Wheel>& wheel) { return !wheel || wheel->IsDead(); };
    return EngineHealth() <= 0 || std::ranges::any_of(Wheels, isDead);
}

void CarController::EnterInCar() {
    if (PlayerController* player = PlayerController::GetOrCreatePlayerController())
        player->EnterInCar(*this);
}

void CarController::ExitFromCar() {
    if (PlayerController* player = PlayerController::Instance()) player->ExitFromCar();
}

void CarController::ResetVehicle() {
    VehicleController::ResetVehicle();
    ResetGearAndRPM();
}

void CarController::RestoreVehicle() {
    VehicleController::RestoreVehicle();
    FillBoost();
}

}  // namespace Zelvic
