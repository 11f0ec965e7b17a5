/*
 * Steers the RigidBody beside it towards the velocity last asked for, a little in each physics
 * step, and leaves rising and falling alone. Velocity tells how the body really moves, not what
 * was asked for.
 */
#include "engine/physics/WalkingBody.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(WalkingBody);

namespace {

// With more he would push cars away.
constexpr float Strength = 25;  // m/s²

}  // namespace

Vector3 WalkingBody::Velocity() const {
    const auto* body = GetObject().Get<RigidBody>();
    return body ? body->Velocity() : Vector3{};
}

float WalkingBody::Radius() const {
    const auto* capsule = GetObject().Get<CapsuleCollider>();
    return capsule ? capsule->Radius() : 0;
}
float WalkingBody::Height() const {
    const auto* capsule = GetObject().Get<CapsuleCollider>();
    return capsule ? capsule->Height() : 0;
}

void WalkingBody::OnPhysics() {
    auto* body = GetObject().Get<RigidBody>();
    if (!body) return;
    const Vector3 present = body->Velocity();
    const Vector3 change{_velocity.X - present.X, 0, _velocity.Z - present.Z};
    // What stands still may fall asleep.
    if (change == Vector3::Zero) return;
    // With a step of 0.02 s, at most 0.5 m/s is added: a lack of 2 m/s gives a share of 0.25, one
    // of 0.4 m/s is made up at once. Without the check above, a lack of zero would be divided by.
    const float share = std::min(Strength * Time::PhysicsStep / change.Length(), 1.0f);
    body->SetVelocity(present + change * share);
}

void WalkingBody::OnDisabled() {
    Component::OnDisabled();
    _velocity = {};
}

}  // namespace Engine
