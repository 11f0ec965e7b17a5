/*
 * Ties an object in the scene to a body in the physics world. Settings go one way, from the public
 * fields through Ready into the body. Poses go both ways: Show writes the body's pose to the
 * object and remembers what it wrote, and TakeMoveOfObject compares against that to find moves
 * made by the game. Between OnDisabled and OnEnabled there is no body, so poses come from the
 * object, velocities read as zero and forces are dropped.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(RigidBody);

namespace {

// Rounding on the way through parents, as opposed to a change made by the game.
bool IsSame(const Pose& a, const Pose& b) {
    // Within 0.1 mm, as 0.0001² is 1e-8. The dot product is taken without its sign because q and
    // -q are the same rotation.
    return (a.Position - b.Position).SquaredLength() < 1e-8f &&
           std::abs(Dot(a.Rotation, b.Rotation)) > 1 - 1e-6f;
}

Pose PlaceOf(const Object& object) {
    return {object.Position(), object.Rotation()};
}

Pose LocalPlaceOf(const Object& object) {
    return {object.LocalPosition(), object.LocalRotation()};
}

}  // namespace

void RigidBody::OnEnabled() {
    Component::OnEnabled();
    _body = &Physics::World().AddBody({.Owner = this}, PlaceOf(GetObject()));
    Ready();
    LookAbove();
    Show(_body->Now);
    Physics::Join(*this);
    RefreshColliders();
}

void RigidBody::OnDisabled() {
    Component::OnDisabled();
    Physics::Leave(*this);
    // Those that stay look for another body, or stand by themselves.
    while (!_body->Colliders.empty()) {
        // The list shrinks while it is worked through, so the last one is taken until none is
        // left.
        Collider& collider = *_body->Colliders.back()->Owner;
        collider.Leave();
        collider.Refresh();
    }
    while (!_body->Wheels.empty()) {
        WheelCollider& wheel = *_body->Wheels.back()->Owner;
        wheel.Leave();
        wheel.Refresh();
    }
    while (!_body->Joints.empty())
        _body->Joints.back()->Owner->Part();
    // Comes last, as the world wants everything attached gone first. The pool may hand the same
    // place to another body later, so the pointer has to be cleared.
    Physics::World().Remove(*_body);
    _body = nullptr;
}

void RigidBody::RefreshColliders() {
    for (Collider* collider : GetObject().GetAllBelow<Collider>())
        collider->Refresh();
    for (WheelCollider* wheel : GetObject().GetAllBelow<WheelCollider>())
        wheel->Refresh();
}

PhysicsBody* RigidBody::Ready() {
    if (!_body) return nullptr;
    CopySettings();
    _body->ApplySettings();
    return _body;
}

void RigidBody::CopySettings() {
    PhysicsBody& body = *_body;
    // Compared before the fields below are copied, since afterwards no difference would be left to
    // see. Other settings, such as Mass, don't wake it here.
    const bool isReleased =
        body.IsKinematic != IsKinematic || body.Frozen != Frozen || body.UsesGravity != UsesGravity;
    if (isReleased) body.Wake();
    // A mesh is a hull on a free body.
    if (body.IsKinematic != IsKinematic) RefreshColliders();
    body.Mass = Mass;
    body.Inertia = Inertia;
    body.CenterOfMass = CenterOfMass;
    body.LinearDamping = LinearDamping;
    body.AngularDamping = AngularDamping;
    body.Frozen = Frozen;
    body.UsesGravity = UsesGravity;
    body.IsKinematic = IsKinematic;
    body.IsContinuous = IsContinuous;
    body.TurnsByTouch = TurnsByTouch;
}

Pose RigidBody::Place() const {
    return _body ? _body->Now : PlaceOf(GetObject());
}

void RigidBody::SetPlace(const Pose& place) {
    // Body and object are set together, so the next TakeMoveOfObject doesn't take this for a move
    // by the game.
    if (_body) {
        _body->Place(place);
        Show(place);
    } else {
        GetObject().SetPosition(place.Position);
        GetObject().SetRotation(place.Rotation);
    }
}

void RigidBody::MoveTo(const Pose& place) {
    // Ready hands the settings over first, so an IsKinematic set just before already counts for
    // this move.
    if (PhysicsBody* body = Ready())
        body->MoveTo(place);
    else
        SetPlace(place);
}

Vector3 RigidBody::Velocity() const {
    return _body ? _body->Velocity : Vector3{};
}

void RigidBody::SetVelocity(Vector3 velocity) {
    if (PhysicsBody* body = Ready()) body->SetVelocity(velocity);
}

Vector3 RigidBody::AngularVelocity() const {
    return _body ? _body->AngularVelocity : Vector3{};
}

void RigidBody::SetAngularVelocity(Vector3 velocity) {
    if (PhysicsBody* body = Ready()) body->SetAngularVelocity(velocity);
}

Vector3 RigidBody::VelocityAt(Vector3 point) const {
    return _body ? _body->VelocityAt(point) : Vector3{};
}

Vector3 RigidBody::WorldCenterOfMass() const {
    // The field wins even if it hasn't been copied to the body yet. Without one, the body's own
    // centre counts, or the object's origin while there is no body.
    return _body ? _body->Now.ToWorld(CenterOfMass.value_or(_body->LocalCenter))
                 : PlaceOf(GetObject()).ToWorld(CenterOfMass.value_or(Vector3{}));
}

void RigidBody::AddForce(Vector3 newtons) {
    if (_body) _body->AddForce(newtons);
}

void RigidBody::AddForceAt(Vector3 newtons, Vector3 point) {
    // How far a force off the centre turns a body depends on its centre of mass, so fresh settings
    // go in first.
    if (PhysicsBody* body = Ready()) body->AddForceAt(newtons, point);
}

void RigidBody::AddTorqueImpulse(Vector3 newtonMetreSeconds) {
    if (_body) _body->AddTorqueImpulse(newtonMetreSeconds);
}

void RigidBody::AddLocalTorqueImpulse(Vector3 newtonMetreSeconds) {
    AddTorqueImpulse(Rotation() * newtonMetreSeconds);
}

void RigidBody::Sleep() {
    if (_body) _body->Sleep();
}

void RigidBody::WakeUp() {
    if (_body) _body->Wake();
}

bool RigidBody::IsAsleep() const {
    return _body && _body->IsAsleep;
}

void RigidBody::TakeMoveOfObject() {
    const Object& object = GetObject();
    if (object.PoseVersion() == _shownVersion) return;
    const Pose place = PlaceOf(object);
    // The parent may have changed since the last look, and isCarried below depends on it.
    LookAbove();
    // A body below another one goes its own way when only its parent has moved, and one that was
    // put below another parent without moving stays.
    const bool isCarried = _isBelowBody && LocalPlaceOf(object) == _shownLocal;
    if (isCarried || IsSame(place, _shown)) {
        // Puts the object back where it was last shown, which may be an interpolated pose, and
        // leaves the body alone.
        Show(_shown);
    } else {
        _body->Place(place);
        Show(place);
    }
}

void RigidBody::LookAbove() {
    const Object* parent = GetObject().Parent();
    _isBelowBody = parent && parent->GetAbove<RigidBody>();
}

void RigidBody::Show(const Pose& pose) {
    Object& object = GetObject();
    object.SetPosition(pose.Position);
    object.SetRotation(pose.Rotation);
    object.WorldMatrix();  // from here on a move counts
    _shown = pose;
    // Read back from the object instead of worked out, so that the exact comparison in
    // TakeMoveOfObject sees the same rounding. The version is taken after all writes, or they
    // would count as moves.
    _shownLocal = LocalPlaceOf(object);
    _shownVersion = object.PoseVersion();
}

void RigidBody::ShowStep() {
    // Below another body it has been carried along, and has to go back.
    if (_body->HasMoved || _isBelowBody) Show(_body->Now);
}

bool RigidBody::Interpolate(float share) {
    const PhysicsBody& exact = *_body;
    const bool isBetween = Interpolates && exact.Before != exact.Now;
    if (!isBetween && !_isBelowBody) return false;
    if (isBetween) {
        // From Before at share 0 to Now at share 1: between x = 2 and x = 4, a share of 0.25 shows
        // 2.5. The body itself stays at its exact pose.
        Show({Lerp(exact.Before.Position, exact.Now.Position, share),
              Slerp(exact.Before.Rotation, exact.Now.Rotation, share)});
    } else {
        Show(exact.Now);
    }
    return true;
}

}  // namespace Engine
