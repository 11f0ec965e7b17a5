/*
 * Acts as a wheel without a collider of its own: a ray feels the ground, and while it hits,
 * spring, grip, motor and brake are added up into one force on the body above. The force acts at
 * the wheel's place, so several wheels together hold and steer the body.
 */
#include "game/proving_ground/bodies/SimpleWheel.h"

#include "engine/base/Time.h"
#include "engine/physics/Physics.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(SimpleWheel);

void SimpleWheel::OnCreated() {
    _body = GetObject().GetAbove<Engine::RigidBody>();
}

/// m to it, less half the radius.
float SimpleWheel::FeelGround() {
    Engine::RayHit hit;
    _grounded = Engine::Physics::Raycast({.Origin = GetObject().Position(),
                                          .Direction = -GetObject().Up(),
                                          .Length = SuspensionRestDist + SpringTravel + Radius,
                                          .Layers = CollisionLayerMask,
                                          .Ignored = _body.Get()},
                                         hit);
    return hit.Distance - Radius * 0.5f;
}

void SimpleWheel::OnPhysics() {
    const float distance = FeelGround();
    // Cleared before the check, so DrawLines doesn't show an old force while the wheel is in the
    // air.
    _sidewaysForce = {};
    if (!_grounded) return;
    const Vector3 place = GetObject().Position();
    const Vector3 up = GetObject().Up();
    const Vector3 right = GetObject().Right();
    const Vector3 forward = GetObject().Forward();
    const Vector3 velocity = _body->VelocityAt(place);

    // Zero at the rest distance and greater the nearer the ground. With a rest distance of 0.5, a
    // travel of 0.25, a strength of 20000 and a distance of 0.4, it is 0.1 / 0.25 * 20000 = 8000
    // N. The damper below works against motion along the wheel's up axis.
    const float spring = (SuspensionRestDist - distance) / SpringTravel * SpringStrength;
    Vector3 force = up * (spring - Dot(up, velocity) * SpringDamper);
    // The force that would stop Mass from sliding sideways within one step, times the grip. For 20
    // kg at 0.5 m/s, a grip of 1 and a step of 0.02 s, it is 500 N against the slide.
    _sidewaysForce =
        right * -(Mass * Dot(right, velocity) * TireGripFactor / Engine::Time::PhysicsStep);
    force += _sidewaysForce;
    if (MotorTorque != 0) force += Drive(forward);
    // Normalized leaves just the direction of travel, so the brake is equally strong at any
    // rolling speed and works in reverse too.
    if (BrakeTorque > 0) force -= (forward * Dot(forward, velocity)).Normalized() * BrakeTorque;
    _body->AddForceAt(force, place);
}

void SimpleWheel::DrawLines(Engine::WorldLines& lines) const {
    constexpr float LineLength = 0.02f;  // m for a newton
    const Vector3 place = GetObject().Position();
    lines.AddLine(place, place + _sidewaysForce * LineLength, Engine::LineColors::Red);
}

Vector3 SimpleWheel::Drive(Vector3 forward) const {
    // Measured along the body and not the wheel, so steering doesn't change the place on the
    // curve. Reverse uses the same curve as forward.
    const float speed = std::abs(Dot(_body->Rotation() * Vector3::Forward, _body->Velocity()));
    return forward * (PowerCurve.At(Orvane::Utils::ShareOf(speed, MaxSpeed)) * MotorTorque);
}

}  // namespace Zelvic
