// What is seen of the motorcycle: it leans, its handlebar turns, and its forks follow the wheels.

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/scene/Object.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

using Engine::Quaternion;
using Engine::Vector3;

namespace Orvane::Vehicle {
namespace {

constexpr float FollowRate = 2;       // of the way, each second
constexpr float StiffBarSpeed = 300;  // km/h, at which the handlebar turns no more
constexpr float FullLeanSpeed = 50;   // km/h
constexpr float FullLean = 45;        // degrees
constexpr float DegreesForRpm = 6;    // a second, for each turn a minute

void Roll(Engine::Object& wheel, float rpm) {
    const float degrees = rpm * DegreesForRpm * Engine::Time::PhysicsStep;
    wheel.SetLocalRotation(wheel.LocalRotation() * Quaternion::AngleAxis(degrees, Vector3::Right));
}

}  // namespace

void MotorcycleController::ShowSteering() {
    const float share = FollowRate * Engine::Time::PhysicsStep;
    const float angle = _steeringAngle * (1 - Utils::Clamp(_speed / StiffBarSpeed));
    Handlebar->SetLocalRotation(Slerp(Handlebar->LocalRotation(),
                                      _handlebarStart * Quaternion::AngleAxis(angle, Vector3::Up),
                                      share));

    // A little steering leans it hardly, full steering fully.
    const float steering = _horizontalInput * std::abs(_horizontalInput);
    const float lean = -steering * Utils::Clamp(_speed / FullLeanSpeed) * FullLean;
    MotorcycleMesh->SetLocalRotation(Slerp(MotorcycleMesh->LocalRotation(),
                                           Quaternion::AngleAxis(lean, Vector3::Forward), share));
}

// The swing arm goes up with its wheel.
void MotorcycleController::ShowRearWheel() {
    const float rise = GetObject().ToLocal(RearWheelCollider->HubPose().Position).Y -
                       RearWheelCollider->GetObject().LocalPosition().Y;
    const float length = SuspRear->LocalPosition().Z - WheelRear->LocalPosition().Z;
    const float angle = std::atan2(rise, length) * Engine::DegreesPerRadian;
    SuspRear->SetLocalRotation(Quaternion::AngleAxis(std::max(angle, 0.0f), Vector3::Right));
    Roll(*WheelRear, RearWheelCollider->Rpm());
}

void MotorcycleController::ShowFrontWheel() {
    const float rise = GetObject().ToLocal(FrontWheelCollider->HubPose().Position).Y -
                       MotorcycleMesh->ToLocal(HingeFront->Position()).Y;
    SuspFront->SetLocalPosition(_suspFrontStart + Vector3::Up * rise);
    Roll(*WheelFront, FrontWheelCollider->Rpm());
}

}  // namespace Orvane::Vehicle
