#pragma once

#include <optional>

#include "engine/base/Pose.h"
#include "engine/physics/FrozenAxes.h"
#include "engine/scene/Component.h"

namespace Engine {

struct PhysicsBody;

/// Moves its object by the laws of physics, together with the colliders on it and below it, down to
/// the next body. While the object is inactive it has no place in the world and no velocity.
class RigidBody : public Component {
public:
    /// Before the colliders, which look for it.
    static constexpr int Order = -1000;

    // What is set here counts at once.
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
    /// Between physics steps its object shows a pose between the last two. This class always tells
    /// the exact one.
    bool Interpolates = false;

    Vector3 Position() const { return Place().Position; }
    Quaternion Rotation() const { return Place().Rotation; }
    Pose Place() const;
    /// At once, without a way that triggers could notice. It keeps its velocity.
    void SetPosition(Vector3 position) { SetPlace({position, Rotation()}); }
    void SetRotation(Quaternion rotation) { SetPlace({Position(), rotation}); }
    void SetPlace(const Pose& place);
    /// In the next physics step: a kinematic body travels there and pushes what it meets, any other
    /// one arrives at once.
    void MoveTo(const Pose& place);

    /// m/s, of the centre of mass.
    Vector3 Velocity() const;
    void SetVelocity(Vector3 velocity);
    /// rad/s about the axes of the world.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(Vector3 velocity);
    Vector3 VelocityAt(Vector3 point) const;
    Vector3 WorldCenterOfMass() const;

    // For the next step alone.
    void AddForce(Vector3 newtons);
    void AddForceAt(Vector3 newtons, Vector3 point);
    void AddAcceleration(Vector3 acceleration) { AddForce(acceleration * Mass); }
    void AddTorqueImpulse(Vector3 newtonMetreSeconds);  // in the axes of the world
    void AddLocalTorqueImpulse(Vector3 newtonMetreSeconds);

    /// Ends all its movement, and costs nothing until something wakes it.
    void Sleep();
    void WakeUp();
    bool IsAsleep() const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Collider;
    friend class Joint;
    friend class Physics;
    friend class WheelCollider;

    // With all that was set here taken over. None while it is not in the world.
    PhysicsBody* Ready();
    void CopySettings();
    void RefreshColliders();
    void TakeMoveOfObject();
    void LookAbove();
    void Show(const Pose& pose);
    void ShowStep();
    /// False when it has nothing else to show than the exact pose.
    bool Interpolate(float share);

    PhysicsBody* _body = nullptr;  // while it is in the world
    // As last shown by the object. Whatever differs was changed by the game.
    Pose _shown;
    Pose _shownLocal;
    std::uint32_t _shownVersion = 0;
    bool _isBelowBody = false;

    BOOST_DESCRIBE_CLASS(RigidBody, (Component),
                         (Mass, Inertia, CenterOfMass, LinearDamping, AngularDamping, Frozen,
                          UsesGravity, IsKinematic, IsContinuous, Interpolates, Sleep, WakeUp),
                         (), ())
};

}  // namespace Engine
