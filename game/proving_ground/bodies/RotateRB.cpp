/*
 * Turns a body by a fixed angle in each physics step.
 */
#include "game/proving_ground/bodies/RotateRB.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(RotateRB);

void RotateRB::OnStarted() {
    _body = GetObject().Get<Engine::RigidBody>();
}

void RotateRB::OnPhysics() {
    const Engine::Quaternion turn =
        Engine::Quaternion::Euler(RotateVelocity * Engine::Time::PhysicsStep);
    // The turn stands on the right, so it is about the body's own axes. Normalizing keeps rounding
    // errors from adding up.
    _body->MoveTo({_body->Position(), (_body->Rotation() * turn).Normalized()});
}

}  // namespace Zelvic
