/*
 * Turns pairs of colliders that are near each other into contacts, pushes their bodies apart with
 * Bullet's solver and reports what began, stayed and ended. The pairs live on from step to step
 * together with Bullet's algorithm and contact points, and each body near something has a Bullet
 * double into which its state is copied. Solve runs the stages in a fixed order: pairs, bodies,
 * contacts, waking, pushing, reporting, and only then writing the results back to the bodies.
 * Between steps, Forget and Reshape must be told of colliders that go or change form, because the
 * pairs hold plain pointers.
 */
#include "engine/physics/ContactSolver.h"

#include <BulletCollision/BroadphaseCollision/btCollisionAlgorithm.h>
#include <BulletCollision/CollisionDispatch/btCollisionDispatcher.h>
#include <BulletCollision/CollisionDispatch/btCollisionObjectWrapper.h>
#include <BulletCollision/CollisionDispatch/btDefaultCollisionConfiguration.h>
#include <BulletDynamics/ConstraintSolver/btSequentialImpulseConstraintSolver.h>
#include <BulletDynamics/Dynamics/btRigidBody.h>

#include <algorithm>
#include <tuple>
#include <utility>

#include "engine/base/Time.h"
#include "engine/physics/BulletJoint.h"
#include "engine/physics/BulletShape.h"
#include "engine/physics/PhysicsBody.h"

namespace Engine {
namespace {

using PairKey = std::tuple<std::uint32_t, std::uint32_t>;

// Compared by the first id, then the second: (2, 9) comes before (3, 1). (1, 2) and (2, 1) are
// different keys, so a pair must name its colliders in the same order in each step.
PairKey KeyOf(const ColliderPair& pair) {
    return {pair.First->Id, pair.Second->Id};
}

bool IsMoving(const PhysicsBody& body) {
    return body.Velocity.Length() > PhysicsBody::SleepSpeed ||
           body.AngularVelocity.Length() > PhysicsBody::SleepSpeed;
}

// True while at least one of the two bodies is awake. A second collider without a body does not
// count, so a sleeping crate on the ground is left alone. The first must have a body.
bool CanChange(const ColliderPair& pair) {
    const PhysicsBody* second = pair.Second->Body;
    return !pair.First->Body->IsAsleep || (second && !second->IsAsleep);
}

}  // namespace

// Bullet finds the points of contact and the impulses between them. Everything else about a body is
// ours: only while it is near something does it have a double here.
class ContactSolver::Bullet {
public:
    Bullet();
    ~Bullet();

    void Meet(std::vector<ColliderPair>& near, std::vector<ContactEvent>& events);
    void GatherBodies(const std::vector<PhysicsJoint*>& joints);
    void FindContacts();
    void Push(const std::vector<PhysicsJoint*>& joints);
    void Report(std::vector<ContactEvent>& events);
    void MoveBodies();
    void Forget(const PhysicsCollider& collider);
    void Reshape(const PhysicsCollider& collider);

private:
    // Copied freely between the lists. The algorithm is not freed with the copy: whoever drops a
    // pair for good calls Release once.
    struct Pair {
        ColliderPair Colliders;
        btCollisionAlgorithm* Algorithm = nullptr;
        // Belongs to the algorithm and goes with it.
        btPersistentManifold* Manifold = nullptr;  // none while it has found nothing
        // As the last Report left it; the next one tells Begin, Stay and End apart by it.
        bool IsTouching = false;

        bool HasContacts() const { return Manifold && Manifold->getNumContacts() > 0; }
    };

    // One that reaches through a triangle, or almost.
    struct Corner {
        // In the world, like the normal.
        Vector3 Point;
        Vector3 Normal;  // of the triangle, on the body's side
        float Height;    // above the triangle, m; mostly below 0
        std::uint32_t Triangle;
    };

    btCollisionObject& ObjectOf(const PhysicsCollider& collider);
    void FindContacts(Pair& pair);
    void FindCorners(const PhysicsCollider& body, const PhysicsCollider& mesh);
    void AddCorners(btManifoldResult& result, bool isMeshSecond);
    static void Straighten(btPersistentManifold& manifold, const PhysicsCollider& mesh,
                           const PhysicsCollider& other, float sign);
    void FindHanging(const std::vector<PhysicsJoint*>& joints);
    void PushGroup(bool isHanging, const std::vector<PhysicsJoint*>& joints);
    static void WakeNeighbour(const Pair& pair);
    static void CopyToDouble(const PhysicsBody& body);
    static void WakeIfTouching(const Pair& pair);
    void Release(const Pair& pair);

    // Stands before the dispatcher, which keeps a pointer to it and must be destroyed first.
    btDefaultCollisionConfiguration _configuration;
    btCollisionDispatcher _dispatcher{&_configuration};
    btDispatcherInfo _dispatch;
    btSequentialImpulseConstraintSolver _solver;
    btContactSolverInfo _settings;
    btCollisionObject _standing;  // for all colliders without a body
    std::vector<Pair> _pairs;     // by the ids of their colliders
    std::vector<Pair> _nextPairs;
    std::vector<PhysicsBody*> _bodies;  // near something in this step, or jointed
    std::vector<PhysicsBody*> _solved;  // of these, in this step
    std::vector<btPersistentManifold*> _manifolds;
    std::vector<btTypedConstraint*> _joints;  // of bodies that are awake
    std::vector<btCollisionObject*> _doubles;
    btManifoldArray _found;
    std::vector<Corner> _corners;  // of the present pair
};

ContactSolver::Bullet::Bullet() {
    // Without flags Bullet uses one fixed distance at which contacts break. Its default would ask
    // the shape of each object for that distance, but the doubles and `_standing` are made without
    // a shape.
    _dispatcher.setDispatcherFlags(0);
    _settings.m_timeStep = Time::PhysicsStep;
    // Bullet keeps contact points relative to their object. At the identity these are points of
    // the world, so one object can serve all standing colliders.
    _standing.setWorldTransform(btTransform::getIdentity());
}

// The algorithms lie in the dispatcher's memory, so they must be released before the members are
// destroyed. `_nextPairs` holds only old copies and is left out.
ContactSolver::Bullet::~Bullet() {
    for (const Pair& pair : _pairs)
        Release(pair);
}

// Merges two sorted lists, the known pairs and the near ones. With (1, 2), (1, 5), (3, 4) known
// and (1, 5), (2, 6) near, (1, 5) keeps its contacts, (2, 6) starts empty, and (1, 2) and (3, 4)
// part. `near` is sorted in place and must hold each pair once, or the second copy would start as
// a new pair.
void ContactSolver::Bullet::Meet(std::vector<ColliderPair>& near,
                                 std::vector<ContactEvent>& events) {
    const auto isBefore = [](const ColliderPair& a, const ColliderPair& b) {
        return KeyOf(a) < KeyOf(b);
    };
    std::sort(near.begin(), near.end(), isBefore);

    _nextPairs.clear();
    const auto part = [&](const Pair& pair) {
        // Nobody looks for neighbours of what sleeps: it keeps those that it had.
        if (!CanChange(pair.Colliders)) {
            // Added in its turn, so the new list stays sorted for the next merge.
            _nextPairs.push_back(pair);
            return;
        }
        if (pair.IsTouching)
            events.push_back({.Phase = TouchPhase::End,
                              .First = pair.Colliders.First,
                              .Second = pair.Colliders.Second});
        Release(pair);
    };
    auto known = _pairs.begin();
    for (const ColliderPair& pair : near) {
        while (known != _pairs.end() && isBefore(known->Colliders, pair))
            part(*known++);
        const bool isKnown = known != _pairs.end() && !isBefore(pair, known->Colliders);
        // A known pair brings its algorithm, points and touch state along; this is how contacts
        // last over several steps.
        _nextPairs.push_back(isKnown ? *known++ : Pair{.Colliders = pair});
    }
    while (known != _pairs.end())
        part(*known++);
    // What is now in `_nextPairs` is stale: its algorithms have moved on or been released. It is
    // cleared before its next use.
    _pairs.swap(_nextPairs);
}

// Sleeping bodies are gathered too, since a neighbour that is awake needs their doubles. Both ends
// of a joint must be bodies.
void ContactSolver::Bullet::GatherBodies(const std::vector<PhysicsJoint*>& joints) {
    _bodies.clear();
    for (const Pair& pair : _pairs) {
        _bodies.push_back(pair.Colliders.First->Body);
        if (PhysicsBody* second = pair.Colliders.Second->Body) _bodies.push_back(second);
    }
    for (const PhysicsJoint* joint : joints)
        _bodies.insert(_bodies.end(), {joint->First, joint->Second});
    std::sort(_bodies.begin(), _bodies.end(),
              [](const PhysicsBody* a, const PhysicsBody* b) { return a->Id < b->Id; });
    // Finds repeats only side by side, which the sort by id ensures.
    _bodies.erase(std::unique(_bodies.begin(), _bodies.end()), _bodies.end());
}

void ContactSolver::Bullet::FindContacts() {
    for (PhysicsBody* body : _bodies) {
        if (!body->Double) body->Double = std::make_shared<btRigidBody>(0.0f, nullptr, nullptr);
        // Bullet places a body at its centre of mass, not at its origin. This has to be done
        // before any pair is examined, because contact points are stored relative to the doubles.
        body->Double->setWorldTransform(ToBullet(Pose{body->Center(), body->Now.Rotation}));
    }
    for (Pair& pair : _pairs) {
        if (!CanChange(pair.Colliders)) continue;
        FindContacts(pair);
        // A body woken here counts as awake for the pairs that follow in this loop.
        if (pair.HasContacts()) WakeNeighbour(pair);
    }
}

// Renews the points of one pair. The forms and places of the colliders are handed over in
// wrappers, while the objects behind them stand for the bodies, so a body may have several
// colliders.
void ContactSolver::Bullet::FindContacts(Pair& pair) {
    const PhysicsCollider& first = *pair.Colliders.First;
    const PhysicsCollider& second = *pair.Colliders.Second;
    const btTransform atFirst = ToBullet(first.World);
    const btTransform atSecond = ToBullet(second.World);
    const btCollisionObjectWrapper a(nullptr, &BulletShape(first.Shape), &ObjectOf(first), atFirst,
                                     -1, -1);
    const btCollisionObjectWrapper b(nullptr, &BulletShape(second.Shape), &ObjectOf(second),
                                     atSecond, -1, -1);
    // Chosen by the kinds of the two forms and then kept, because it owns the points from earlier
    // steps. Reshape clears it when a form changes.
    if (!pair.Algorithm)
        pair.Algorithm = _dispatcher.findAlgorithm(&a, &b, nullptr, BT_CONTACT_POINT_ALGORITHMS);
    btManifoldResult result(&a, &b);
    pair.Algorithm->processCollision(&a, &b, _dispatch, &result);

    _found.resizeNoInitialize(0);
    pair.Algorithm->getAllContactManifolds(_found);
    pair.Manifold = _found.size() > 0 ? _found[0] : nullptr;
    if (!pair.Manifold) return;
    // AddCorners writes its points through `result`, so that must refer to this pair's manifold.
    result.setPersistentManifold(pair.Manifold);
    if (first.IsMesh() || second.IsMesh()) {
        FindCorners(second.IsMesh() ? first : second, second.IsMesh() ? second : first);
        AddCorners(result, second.IsMesh());
    }
    for (int i = 0; i < pair.Manifold->getNumContacts(); ++i) {
        btManifoldPoint& point = pair.Manifold->getContactPoint(i);
        // Replaces the values that Bullet took from the doubles: frictions of 0.6 and 0.2 give
        // 0.4. It comes after AddCorners so that the added points get them as well.
        point.m_combinedFriction = (first.Friction + second.Friction) / 2;
        point.m_combinedRestitution = (first.Bounciness + second.Bounciness) / 2;
    }
    // Bullet's normals point to its own first object, which may be our second.
    const bool isSwapped = pair.Manifold->getBody0() != &ObjectOf(first);
    // The sign is 1 when Bullet's normal leads away from the mesh and -1 when it leads into it.
    if (second.IsMesh()) Straighten(*pair.Manifold, second, first, isSwapped ? -1 : 1);
    if (first.IsMesh()) Straighten(*pair.Manifold, first, second, isSwapped ? 1 : -1);
}

// Bullet finds one contact with each triangle. On a single corner a body would tumble, and sink, so
// all corners that reach through a triangle count, seen from the side of the body's centre.
void ContactSolver::Bullet::FindCorners(const PhysicsCollider& body, const PhysicsCollider& mesh) {
    _corners.clear();
    // The test runs in the mesh's space; only the corners that are kept are brought into the
    // world.
    const Pose toMesh = mesh.World.Inverse() * body.World;
    const Vector3 middle = toMesh.ToWorld(body.Shape.Middle());
    const Box region = Grown(body.Shape.BoundsAt(toMesh), Reach);
    mesh.Shape.Mesh->Overlapping(region, [&](const CollisionMesh::Triangle& triangle,
                                             std::uint32_t index) {
        const Vector3 front = triangle.Normal();
        // A triangle holds from both sides: it pushes towards the side on which the body's middle
        // lies.
        const Vector3 side = Dot(middle - triangle.A, front) < 0 ? -front : front;
        body.Shape.EachCorner([&](Vector3 corner) {
            const Vector3 at = toMesh.ToWorld(corner);
            const float height = Dot(at - triangle.A, side);
            // A corner 0.02 m past the triangle has height -0.02. There is no limit downwards, so
            // a deep corner still counts as long as it lies under the triangle.
            if (height > Reach || !triangle.IsOverOrUnder(at)) return;
            _corners.push_back({mesh.World.ToWorld(at), mesh.World.Rotation * side, height, index});
        });
    });
}

void ContactSolver::Bullet::AddCorners(btManifoldResult& result, bool isMeshSecond) {
    btPersistentManifold& manifold = *result.getPersistentManifold();
    // There is room for four. A body that lies on three corners needs no others.
    for (int i = manifold.getNumContacts(); _corners.size() >= 3 && i-- > 0;) {
        const btManifoldPoint& point = manifold.getContactPoint(i);
        const Vector3 at = FromBullet(point.getPositionWorldOnB());
        const bool isCorner =
            std::any_of(_corners.begin(), _corners.end(), [&](const Corner& corner) {
                // The point may lie on the triangle while the corner is `Height` away from it, so
                // that much is allowed on top.
                return Distance(corner.Point, at) < Reach + std::abs(corner.Height);
            });
        if (!isCorner) manifold.removeContactPoint(i);
    }
    for (const Corner& corner : _corners) {
        const auto triangle = static_cast<int>(corner.Triangle);
        if (isMeshSecond) {
            result.setShapeIdentifiersB(0, triangle);
            // Bullet wants the point on its second object and a normal towards the first. Here the
            // second is the mesh: a corner at y = -0.02 with height -0.02 and an upward normal
            // gives a point at y = 0. In the other case the second is the body, so the corner
            // itself is the point and the normal is reversed.
            result.addContactPoint(ToBullet(corner.Normal),
                                   ToBullet(corner.Point - corner.Normal * corner.Height),
                                   corner.Height);
        } else {
            result.setShapeIdentifiersA(0, triangle);
            result.addContactPoint(ToBullet(-corner.Normal), ToBullet(corner.Point), corner.Height);
        }
    }
}

// Gives the points of a mesh the normal of a real face, so that a body does not catch on the edges
// between triangles. `from` is the other form's middle in the mesh's space, and `sign` turns the
// face's normal into Bullet's direction.
void ContactSolver::Bullet::Straighten(btPersistentManifold& manifold, const PhysicsCollider& mesh,
                                       const PhysicsCollider& other, float sign) {
    const Pose toMesh = mesh.World.Inverse();
    const Vector3 from = toMesh.ToWorld(other.World.ToWorld(other.Shape.Middle()));
    for (int i = 0; i < manifold.getNumContacts(); ++i) {
        btManifoldPoint& point = manifold.getContactPoint(i);
        const Vector3 found = toMesh.Rotation * FromBullet(point.m_normalWorldOnB);
        const Vector3 at = toMesh.ToWorld(FromBullet(point.getPositionWorldOnB()));
        const Vector3 face = mesh.Shape.Mesh->FaceNormalAt(
            at, found, from, static_cast<std::size_t>(sign > 0 ? point.m_index1 : point.m_index0));
        const btVector3 normal = ToBullet(mesh.World.Rotation * face * sign);
        point.m_normalWorldOnB = normal;
        // The old depth was measured along the old normal. Points 0.01 m apart through an upward
        // face give -0.01, which is an overlap.
        point.m_distance1 = normal.dot(point.getPositionWorldOnA() - point.getPositionWorldOnB());
    }
}

// The double must exist already, so this may be used only after FindContacts has gone through the
// bodies.
btCollisionObject& ContactSolver::Bullet::ObjectOf(const PhysicsCollider& collider) {
    if (collider.Body) return *collider.Body->Double;
    return _standing;
}

// Touch alone wakes nobody: the other body must move faster than the sleep speed, or a pile at
// rest would keep itself awake. A collider without a body wakes nothing.
void ContactSolver::Bullet::WakeNeighbour(const Pair& pair) {
    PhysicsBody* first = pair.Colliders.First->Body;
    PhysicsBody* second = pair.Colliders.Second->Body;
    if (!second) return;
    if (first->IsAsleep && IsMoving(*second)) first->Wake();
    if (second->IsAsleep && IsMoving(*first)) second->Wake();
}

void ContactSolver::Bullet::Push(const std::vector<PhysicsJoint*>& joints) {
    _solved.clear();
    FindHanging(joints);
    // Apart, so that a thrown rider changes nothing for those who race on.
    PushGroup(false, {});
    if (!joints.empty()) PushGroup(true, joints);
}

// What is jointed, and what touches that.
void ContactSolver::Bullet::FindHanging(const std::vector<PhysicsJoint*>& joints) {
    for (PhysicsBody* body : _bodies)
        body->IsHanging = !body->Joints.empty();
    if (joints.empty()) return;
    bool hasChanged = true;
    // Goes round until a pass changes nothing, because the pairs come in no helpful order. If A
    // touches B and a jointed limb touches A, the first pass may mark only A, the second marks B
    // and the third ends it. Standing colliders pass nothing on, or the ground would join
    // everything.
    while (std::exchange(hasChanged, false)) {
        for (const Pair& pair : _pairs) {
            PhysicsBody* first = pair.Colliders.First->Body;
            PhysicsBody* second = pair.Colliders.Second->Body;
            if (!second || first->IsHanging == second->IsHanging || !pair.HasContacts()) continue;
            first->IsHanging = second->IsHanging = hasChanged = true;
        }
    }
}

// Solves one of the two groups. Asking the first body is enough, because FindHanging has given
// bodies in contact the same mark.
void ContactSolver::Bullet::PushGroup(bool isHanging, const std::vector<PhysicsJoint*>& joints) {
    _manifolds.clear();
    for (const Pair& pair : _pairs)
        if (pair.Colliders.First->Body->IsHanging == isHanging && pair.HasContacts() &&
            CanChange(pair.Colliders))
            _manifolds.push_back(pair.Manifold);
    _joints.clear();
    for (PhysicsJoint* joint : joints)
        if (joint->First->CanMove() || joint->Second->CanMove())
            _joints.push_back(&BulletJoint(*joint));
    // Without a contact or joint nothing is solved, and MoveBodies leaves these bodies as they
    // are.
    if (_manifolds.empty() && _joints.empty()) return;
    _doubles.clear();
    for (PhysicsBody* body : _bodies) {
        if (body->IsHanging != isHanging) continue;
        CopyToDouble(*body);
        _doubles.push_back(body->Double.get());
        _solved.push_back(body);
    }
    // Leaves the new velocities in the doubles and the impulses in the contact points, where
    // MoveBodies and Report pick them up.
    _solver.solveGroup(_doubles.data(), static_cast<int>(_doubles.size()), _manifolds.data(),
                       static_cast<int>(_manifolds.size()), _joints.data(),
                       static_cast<int>(_joints.size()), _settings, nullptr, &_dispatcher);
    for (PhysicsJoint* joint : joints)
        if (joint->Double) TakeForce(*joint);
}

void ContactSolver::Bullet::CopyToDouble(const PhysicsBody& body) {
    btRigidBody& copy = *body.Double;
    // The flag lets a body without mass keep its speed in the solver and carry others along;
    // without it Bullet takes it for fixed ground. It is set before the mass, since a mass of 0
    // adds a static flag of its own.
    copy.setCollisionFlags(body.IsKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    // What sleeps holds still like a wall.
    const bool isHeld = body.IsAsleep || body.InverseMass == 0;
    copy.setMassProps(isHeld ? 0 : 1 / body.InverseMass, btVector3(0, 0, 0));
    const bool canTurn = !isHeld && body.TurnsByTouch;
    // Comes after setMassProps, which overwrites the inertia. Zero means that no contact can turn
    // the body. The tensor in the world is then worked out from this and the double's rotation.
    copy.setInvInertiaDiagLocal(canTurn ? ToBullet(body.InverseInertia) : btVector3(0, 0, 0));
    copy.updateInertiaTensor();
    copy.setLinearVelocity(ToBullet(body.Velocity));
    copy.setAngularVelocity(ToBullet(body.AngularVelocity));
}

// Must run between Push and MoveBodies: the impulses are known by then, while the bodies still
// have their velocities from before. Pairs in which all sleep send nothing and keep their state.
void ContactSolver::Bullet::Report(std::vector<ContactEvent>& events) {
    for (Pair& pair : _pairs) {
        if (!CanChange(pair.Colliders)) continue;
        const auto [first, second] = pair.Colliders;
        ContactEvent event{.Phase = pair.IsTouching ? TouchPhase::Stay : TouchPhase::Begin,
                           .First = first,
                           .Second = second};
        // Bullet's first may be our second.
        const float sign =
            pair.HasContacts() && pair.Manifold->getBody0() != first->Body->Double.get() ? -1 : 1;
        bool isPushed = false;
        for (int i = 0; pair.HasContacts() && i < pair.Manifold->getNumContacts(); ++i) {
            const btManifoldPoint& point = pair.Manifold->getContactPoint(i);
            // Points that are merely near do not begin a touch; one of them must push or overlap.
            isPushed = isPushed || point.m_appliedImpulse > 0 || point.getDistance() <= 0;
            event.Impulse +=
                FromBullet(point.m_normalWorldOnB * point.m_appliedImpulse +
                           point.m_lateralFrictionDir1 * point.m_appliedImpulseLateral1 +
                           point.m_lateralFrictionDir2 * point.m_appliedImpulseLateral2) *
                sign;
            // Bullet keeps at most four points in a manifold, as many as the event has room for.
            event.Points[event.PointCount++] = {FromBullet(point.getPositionWorldOnB()),
                                                FromBullet(point.m_normalWorldOnB) * sign};
        }
        // What lies on something may lift off by a hair without having left it.
        const bool wasTouching = pair.IsTouching;
        // Without a push, a touch lasts as long as there are points but does not begin. An End
        // therefore carries neither points nor an impulse.
        pair.IsTouching = isPushed || (wasTouching && pair.HasContacts());
        if (!pair.IsTouching && !wasTouching) continue;
        for (const PhysicsCollider* collider : {first, second})
            if (collider->Body) collider->Body->IsTouching = true;
        if (!pair.IsTouching) event.Phase = TouchPhase::End;
        const Vector3 other = second->Body ? second->Body->Velocity : Vector3{};
        event.RelativeVelocity = other - first->Body->Velocity;
        events.push_back(event);
    }
}

void ContactSolver::Bullet::MoveBodies() {
    for (PhysicsBody* body : _solved) {
        if (body->IsAsleep || body->InverseMass == 0) continue;
        const btRigidBody& solved = *body->Double;
        body->Velocity = FromBullet(solved.getLinearVelocity());
        body->AngularVelocity = FromBullet(solved.getAngularVelocity());
        // It may also have been lifted out of what it was stuck in.
        const btTransform& pose = solved.getWorldTransform();
        // Compared with the pose that FindContacts set. If the solver left it alone, the body
        // keeps its exact pose and no rounding creeps in.
        if (pose == ToBullet(Pose{body->Center(), body->Now.Rotation})) continue;
        const btQuaternion turn = pose.getRotation();
        body->Now.Rotation = Quaternion{turn.x(), turn.y(), turn.z(), turn.w()}.Normalized();
        // Needs the new rotation, so that is set first. With a local centre of (0, 0.5, 0), no
        // turn and a solved centre at y = 1.6, the body stands at y = 1.1.
        body->Now.Position = FromBullet(pose.getOrigin()) - body->Now.Rotation * body->LocalCenter;
    }
}

// To be called before the collider is destroyed. No End is sent from here; bodies that touched it
// are woken, as what held them may be gone.
void ContactSolver::Bullet::Forget(const PhysicsCollider& collider) {
    std::erase_if(_pairs, [&](const Pair& pair) {
        const auto [first, second] = pair.Colliders;
        if (first != &collider && second != &collider) return false;
        WakeIfTouching(pair);
        Release(pair);
        return true;
    });
}

void ContactSolver::Bullet::Reshape(const PhysicsCollider& collider) {
    for (Pair& pair : _pairs) {
        if (pair.Colliders.First != &collider && pair.Colliders.Second != &collider) continue;
        WakeIfTouching(pair);
        // Bullet's own memory of a pair holds on to the old forms.
        Release(pair);
        // Lets FindContacts choose an algorithm for the new form and keeps the old one from being
        // released twice. The touch state stays, so a touch that continues is reported as Stay and
        // not as a new Begin.
        pair.Algorithm = nullptr;
        pair.Manifold = nullptr;
    }
}

void ContactSolver::Bullet::WakeIfTouching(const Pair& pair) {
    if (!pair.IsTouching) return;
    pair.Colliders.First->Body->Wake();
    if (PhysicsBody* second = pair.Colliders.Second->Body) second->Wake();
}

// The algorithm was built in the dispatcher's memory, so it is destroyed by hand and its place
// given back afterwards. The pair's own pointers are not cleared; the caller drops or resets them.
void ContactSolver::Bullet::Release(const Pair& pair) {
    if (!pair.Algorithm) return;
    pair.Algorithm->~btCollisionAlgorithm();
    _dispatcher.freeCollisionAlgorithm(pair.Algorithm);
}

ContactSolver::ContactSolver() : _bullet(std::make_unique<Bullet>()) {}
ContactSolver::~ContactSolver() = default;

// Adds to `events` without clearing it; pairs that have parted come first, the others follow in
// the order of their ids.
void ContactSolver::Solve(std::vector<ColliderPair>& near, const std::vector<PhysicsJoint*>& joints,
                          std::vector<ContactEvent>& events) {
    _bullet->Meet(near, events);
    _bullet->GatherBodies(joints);
    _bullet->FindContacts();
    // A contact may have woken one part alone.
    WakeTogether(joints);
    _bullet->Push(joints);
    _bullet->Report(events);
    _bullet->MoveBodies();
}

void ContactSolver::Forget(const PhysicsCollider& collider) {
    _bullet->Forget(collider);
}

void ContactSolver::Reshape(const PhysicsCollider& collider) {
    _bullet->Reshape(collider);
}

}  // namespace Engine
