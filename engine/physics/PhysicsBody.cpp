/*
 * Collects what pushes a body between steps, and works out from its colliders and settings what
 * the simulation reads. Forces, torques and targets gather in `Next` until the world's step takes
 * them, and a request for motion also wakes the body. MeasureShape has to run before
 * ApplySettings, which falls back on the measured centre and inertia where the settings give none.
 */
#include "engine/physics/PhysicsBody.h"

#include <algorithm>

#include "engine/base/Time.h"

namespace Engine {
namespace {

// A collider as if it filled its box.
struct Solid {
    float Volume;
    Vector3 Center;
    Vector3 SquaredSize;
};

Solid Measure(const PhysicsCollider& collider) {
    // The box is taken with the collider's turn, so its sides lie along the body's axes. The floor
    // on the volume lets a flat shape still weigh something, and MeasureShape can divide by the
    // sum.
    const Box box = collider.Shape.BoundsAt({{}, collider.Place.Rotation});
    const Vector3 size = box.Size();
    return {std::max(size.X * size.Y * size.Z, 1e-9f), collider.Place.Position + box.Center(),
            size * size};
}

// For each axis the sum over the two others.
Vector3 AcrossAxes(Vector3 squares) {
    return {squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y};
}

}  // namespace

void PhysicsBody::Place(const Pose& pose) {
    if (pose == Now) return;
    // Before goes along, so Travel sees no way between the two. IsPlaced has the next step bring
    // the colliders after the body.
    Now = Before = pose;
    IsPlaced = true;
    Next.Target.reset();
    Wake();
}

void PhysicsBody::MoveTo(const Pose& pose) {
    Next.Target = pose;
    Wake();
}

void PhysicsBody::SetVelocity(Vector3 velocity) {
    Velocity = Frozen == FrozenAxes::All ? Vector3{} : velocity;
    if (Velocity != Vector3::Zero) Wake();
}

void PhysicsBody::SetAngularVelocity(Vector3 velocity) {
    AngularVelocity = Frozen == FrozenAxes::None ? velocity : Vector3{};
    if (AngularVelocity != Vector3::Zero) Wake();
}

void PhysicsBody::AddForce(Vector3 newtons) {
    Next.Force += newtons;
    if (newtons != Vector3::Zero) Wake();
}

void PhysicsBody::AddForceAt(Vector3 newtons, Vector3 point) {
    AddForce(newtons);
    // The arm starts at the centre of mass that the last ApplySettings left.
    Next.Torque += Cross(point - Center(), newtons);
}

void PhysicsBody::AddTorqueImpulse(Vector3 newtonMetreSeconds) {
    Next.TorqueImpulse += newtonMetreSeconds;
    if (newtonMetreSeconds != Vector3::Zero) Wake();
}

void PhysicsBody::Sleep() {
    IsAsleep = true;
    Velocity = AngularVelocity = {};
    Next.Force = Next.Torque = Next.TorqueImpulse = {};
    for (PhysicsWheel* wheel : Wheels)
        wheel->Spin = 0;
}

void PhysicsBody::Wake() {
    IsAsleep = false;
    StillTime = 0;
}

bool PhysicsBody::IsJointedTo(const PhysicsBody& other) const {
    return std::any_of(Joints.begin(), Joints.end(), [&](const PhysicsJoint* joint) {
        return joint->First == &other || joint->Second == &other;
    });
}

void PhysicsBody::MeasureShape() {
    // The density is the same all over, so each collider weighs by its size.
    std::vector<Solid> solids;
    for (const PhysicsCollider* collider : Colliders)
        if (!collider->IsTrigger) solids.push_back(Measure(*collider));
    Layers = 0;
    Radius = 0;
    Thinness = Far;
    // Triggers count for Layers and Radius, by which rays find them, but not for Thinness or
    // weight.
    for (const PhysicsCollider* collider : Colliders) {
        const Box box = collider->Shape.BoundsAt({});
        const Vector3 half = box.Size() * 0.5f;
        const Vector3 center = collider->Place.ToWorld(box.Center());
        Layers |= collider->LayerBit();
        Radius = std::max(Radius, center.Length() + half.Length());
        if (!collider->IsTrigger) Thinness = std::min({Thinness, half.X, half.Y, half.Z});
    }

    ShapeCenter = {};
    ShapeInertia = {0.4f, 0.4f, 0.4f};  // a ball of 1 m, for want of anything better
    if (solids.empty()) return;

    float volume = 0;
    for (const Solid& solid : solids) {
        volume += solid.Volume;
        ShapeCenter += solid.Center * solid.Volume;
    }
    ShapeCenter /= volume;
    ShapeInertia = {};
    for (const Solid& solid : solids) {
        // A box's own inertia plus that of its distance from the common centre. Two cubes of 1 m
        // at x = -1 and x = 1 weigh half each: about y that makes 2 / 12 + 1 = 1.17 for each kg,
        // about x only 0.17.
        const Vector3 arm = solid.Center - ShapeCenter;
        ShapeInertia += (AcrossAxes(solid.SquaredSize) / 12.0f + AcrossAxes(arm * arm)) *
                        (solid.Volume / volume);
    }
}

void PhysicsBody::ApplySettings() {
    // An inverse of 0 means that nothing can push or turn it, and it also stands in for a mass or
    // inertia too small to divide by.
    const auto invert = [](float x) { return x > 1e-9f ? 1 / x : 0.0f; };
    LocalCenter = CenterOfMass.value_or(ShapeCenter);
    const bool isHeld = IsKinematic || Frozen == FrozenAxes::All;
    InverseMass = isHeld ? 0 : invert(Mass);
    InverseInertia = TurnByX = TurnByY = TurnByZ = {};
    if (isHeld || Frozen == FrozenAxes::Rotation) return;
    const Vector3 inertia = Inertia.value_or(ShapeInertia * Mass);
    InverseInertia = {invert(inertia.X), invert(inertia.Y), invert(inertia.Z)};

    // Adds up the inverse inertia in world axes, one column for each axis of torque. It holds for
    // the present rotation only, so it is made anew in each step of an awake body.
    const auto add = [&](Vector3 axis, float ease) {
        TurnByX += axis * (axis.X * ease);
        TurnByY += axis * (axis.Y * ease);
        TurnByZ += axis * (axis.Z * ease);
    };
    add(Now.Rotation * Vector3::Right, InverseInertia.X);
    add(Now.Rotation * Vector3::Up, InverseInertia.Y);
    add(Now.Rotation * Vector3::Forward, InverseInertia.Z);
}

}  // namespace Engine
