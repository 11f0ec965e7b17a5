/*
 * Moves a body between two points at a steady speed, turning round when it arrives.
 */
#include "game/proving_ground/bodies/MoveRB.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(MoveRB);

namespace {

constexpr float ThereDistance = 1e-5f;  // m

}  // namespace

void MoveRB::OnStarted() {
    const Engine::Object* parent = GetObject().Parent();
    // Turned into world space once, so a parent that moves later doesn't take the path along.
    _start = parent ? parent->ToWorld(StartPosition) : StartPosition;
    _end = parent ? parent->ToWorld(EndPosition) : EndPosition;
    _body = GetObject().Get<Engine::RigidBody>();
    _body->MoveTo({_start, _body->Rotation()});
}

void MoveRB::OnPhysics() {
    const Vector3 place = _body->Position();
    // Checked before the step, so a body that has arrived sets off back in the same step.
    if (Distance(place, _goesToEnd ? _end : _start) < ThereDistance) _goesToEnd = !_goesToEnd;
    // At 10 m/s and a step of 0.02 s this is 0.2 m. MoveTowards stops at the target, without which
    // the tiny ThereDistance would hardly be met.
    const Vector3 next = Orvane::Utils::MoveTowards(place, _goesToEnd ? _end : _start,
                                                    Speed * Engine::Time::PhysicsStep);
    if (UseRBMovePosition) {
        _body->MoveTo({next, _body->Rotation()});
    } else {
        _body->SetPosition(next);
    }
}

}  // namespace Zelvic
