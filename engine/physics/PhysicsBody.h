#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/physics/FrozenAxes.h"
#include "engine/physics/PhysicsJoint.h"
#include "engine/physics/PhysicsWheel.h"

class btRigidBody;

namespace Engine {

class RigidBody;

/// A rigid body as the simulation sees it. Its pose is that of its node; it moves around its centre
/// of mass.
struct PhysicsBody {
    static constexpr float SleepSpeed = 0.05f;  // m/s, and rad/s
    // rad/s, for what lies on uneven ground and never rests entirely.
    static constexpr float LyingTurn = 0.2f;
    static constexpr float SleepDelay = 0.5f;  // s below that speed

    // Settings, free to change between steps.
    float Mass = 1;                       // kg
    std::optional<Vector3> Inertia;       // kg m² about its own axes; none: from its colliders
    std::optional<Vector3> CenterOfMass;  // in its own space; none: from its colliders
    float LinearDamping = 0.05f;          // a velocity is divided by 1 + damping × step
    float AngularDamping = 0.05f;
    FrozenAxes Frozen = FrozenAxes::None;
    bool UsesGravity = true;
    bool IsKinematic = false;   // moved by the game alone
    bool IsContinuous = false;  // never jumps through something thin
    bool TurnsByTouch = true;   // or else what it touches pushes it, but never turns it
    RigidBody* Owner = nullptr;

    // Kept by the world.
    std::uint32_t Id = 0;  // in order of creation
    Pose Now;
    Pose Before;              // at the end of the step before the last
    Vector3 Velocity;         // m/s, of the centre of mass
    Vector3 AngularVelocity;  // rad/s, world axes
    bool IsAsleep = false;
    std::vector<PhysicsCollider*> Colliders;
    std::vector<PhysicsWheel*> Wheels;
    std::vector<PhysicsJoint*> Joints;

    /// Puts it there at once, without a way that triggers could notice.
    void Place(const Pose& pose);
    /// In the next step: a kinematic body travels there, any other one arrives at once.
    void MoveTo(const Pose& pose);
    void SetVelocity(Vector3 velocity);
    void SetAngularVelocity(Vector3 velocity);
    void AddForce(Vector3 newtons);
    void AddForceAt(Vector3 newtons, Vector3 point);
    void AddAcceleration(Vector3 acceleration) { AddForce(acceleration * Mass); }
    void AddTorqueImpulse(Vector3 newtonMetreSeconds);
    void Sleep();
    void Wake();

    Vector3 Center() const { return Now.ToWorld(LocalCenter); }
    Vector3 VelocityAt(Vector3 point) const {
        return Velocity + Cross(AngularVelocity, point - Center());
    }

    // What follows of the above, for the simulation itself.
    struct Orders {
        Vector3 Force;
        Vector3 Torque;
        Vector3 TorqueImpulse;
        std::optional<Pose> Target;
        Pose End;         // of the next step's way
        float Share = 1;  // of that way, before it hits something
    } Next;
    Vector3 ShapeCenter;
    Vector3 ShapeInertia;  // for each kg
    Vector3 LocalCenter;
    float InverseMass = 1;
    Vector3 InverseInertia{1, 1, 1};    // about its own axes
    Vector3 TurnByX, TurnByY, TurnByZ;  // of its present pose, for each N m about the world's axes
    float Radius = 0;          // of a ball around its position that holds all its colliders
    float Thinness = 0;        // half of the thinnest solid collider, m
    std::uint32_t Layers = 0;  // of all its colliders
    Box Bounds;                // around the solid ones
    Box Reach;                 // where this step may take them
    float StillTime = 0;       // s
    bool IsPlaced = false;     // since the last step
    bool HasMoved = false;     // in the last step
    bool IsHanging = false;    // on a joint, or touches what does
    bool IsTouching = false;   // something in the last step; wheels don't count
    std::shared_ptr<btRigidBody> Double;  // made when it first comes near something

    bool CanMove() const { return !IsKinematic && !IsAsleep; }
    bool IsJointedTo(const PhysicsBody& other) const;
    /// How it turns at a torque in world axes.
    Vector3 Turn(Vector3 torque) const {
        return TurnByX * torque.X + TurnByY * torque.Y + TurnByZ * torque.Z;
    }
    /// What its colliders say about its size, centre and inertia; needed after they change.
    void MeasureShape();
    /// Brings what the simulation reads in line with the settings.
    void ApplySettings();
};

}  // namespace Engine
