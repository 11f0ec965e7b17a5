#include "engine/physics/WalkingBody.h"

#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(WalkingBody);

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
    const Vector3 wanted{_velocity.X, body->Velocity().Y, _velocity.Z};
    // What stands still may fall asleep.
    if (wanted != body->Velocity()) body->SetVelocity(wanted);
}

void WalkingBody::OnDisabled() {
    Component::OnDisabled();
    _velocity = {};
}

}  // namespace Engine
