#pragma once

#include <vector>

#include "engine/physics/ContactSolver.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/Pool.h"
#include "engine/physics/StandingColliders.h"
#include "engine/physics/TriggerWatch.h"
#include "engine/physics/Units.h"
#include "engine/physics/WheelSolver.h"

namespace Engine {

struct PhysicsRay {
    Vector3 Origin;
    Vector3 Direction;  // any length
    float Length = 0;   // m
    std::uint32_t Layers = ~0u;
    const PhysicsBody* Ignored = nullptr;
    bool HitsTriggers = false;
};

struct PhysicsHit {
    PhysicsCollider* Collider = nullptr;
    float Distance = 0;
    Vector3 Point;
    Vector3 Normal;
};

/// Bodies, colliders and wheels, moved on step by step. It knows nothing of scenes. What happened
/// in a step is listed, for the caller to tell whom it concerns once the step is over.
///
/// Bullet finds where forms meet, and what keeps them apart or jointed, but doesn't step them: in
/// its own world (3.24), thrown boxes fell through triangles of 5 m and more, fast ones through
/// thin walls, and the same start ended otherwise after other bodies had been there. If one sinks
/// here, see whether it is `IsContinuous`, and which corners FindCorners (ContactSolver.cpp) finds.
class PhysicsWorld {
public:
    PhysicsWorld() = default;
    PhysicsWorld(const PhysicsWorld&) = delete;
    PhysicsWorld& operator=(const PhysicsWorld&) = delete;

    Vector3 Gravity{0, -StandardGravity, 0};  // m/s²

    PhysicsBody& AddBody(const PhysicsBody& settings, const Pose& pose);
    PhysicsCollider& AddCollider(const PhysicsCollider& settings);
    PhysicsWheel& AddWheel(const PhysicsWheel& settings, PhysicsBody& body);
    PhysicsJoint& AddJoint(const PhysicsJoint& settings);
    /// Its colliders, wheels and joints have to go before it.
    void Remove(PhysicsBody& body);
    void Remove(PhysicsCollider& collider);
    void Remove(PhysicsWheel& wheel);
    void Remove(PhysicsJoint& joint);
    /// Gives a collider another shape, place in its body, layer or kind, but not another body.
    void Change(PhysicsCollider& collider, const PhysicsCollider& settings);
    /// Moves one that has no body. Triggers notice its way.
    void Move(PhysicsCollider& collider, const Pose& pose);

    /// Moves everything on by Time::PhysicsStep.
    void Step();
    /// What happened in the last step, in an order that depends only on who was made first.
    const std::vector<ContactEvent>& Contacts() const { return _contacts; }
    const std::vector<TriggerEvent>& Triggers() const { return _triggers; }

    /// The nearest collider along the ray, wherever it has been put by now.
    bool Raycast(const PhysicsRay& ray, PhysicsHit& hit) const;
    /// All colliders along the ray, each where it is entered, the nearest first.
    std::vector<PhysicsHit> RaycastAll(const PhysicsRay& ray) const;
    /// Like Raycast, for a wheel: it stands on anything but bodies that have wheels themselves.
    bool FindGround(const PhysicsRay& ray, PhysicsHit& hit) const;

    const std::vector<PhysicsBody*>& Bodies() const { return _bodies; }

private:
    struct BodyPair {
        PhysicsBody* First;
        PhysicsBody* Second;
    };

    StandingColliders& Home(const PhysicsCollider& collider) {
        return collider.IsTrigger ? _standingTriggers : _standing;
    }
    void Settle(PhysicsCollider& collider);
    void Uproot(PhysicsCollider& collider);
    void Accelerate(PhysicsBody& body);
    void FindCloseBodies();
    void FindNeighbours();
    void MeasureWays();
    void MeetOnWay(PhysicsBody& body);
    static void MeetOnWay(const BodyPair& pair);
    static void Travel(PhysicsBody& body);
    void Rest();
    bool Cast(const PhysicsRay& ray, bool isForWheel, PhysicsHit& hit) const;
    /// Calls take(collider, hit, length) for what it meets; `take` may shorten the length.
    template <class Take>
    void EachOnRay(const PhysicsRay& ray, bool isForWheel, float& length, Take&& take) const;

    Pool<PhysicsBody> _bodyPool;
    Pool<PhysicsCollider> _colliderPool;
    Pool<PhysicsWheel> _wheelPool;
    Pool<PhysicsJoint> _jointPool;
    std::vector<PhysicsBody*> _bodies;  // in order of creation
    std::vector<PhysicsJoint*> _joints;
    StandingColliders _standing;
    StandingColliders _standingTriggers;
    ContactSolver _contactSolver;
    WheelSolver _wheelSolver{*this};
    TriggerWatch _triggerWatch{_bodies, _standing, _standingTriggers};
    std::vector<BodyPair> _closeBodies;  // that may touch in this step
    std::vector<ColliderPair> _neighbours;
    std::vector<PhysicsCollider*> _movedStanding;  // since the last step
    std::vector<ContactEvent> _contacts;
    std::vector<TriggerEvent> _triggers;
    std::uint32_t _lastId = 0;
    bool _canStandOnBodies = false;  // there are some without wheels
};

}  // namespace Engine
