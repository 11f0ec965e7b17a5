/*
 * Runs the physics step and answers rays. A step turns orders into velocities, finds the pairs
 * that may touch, has the solver work on them, and only then moves the bodies, cut short where a
 * continuous one would hit something. Colliders either follow a body or stand by themselves, and
 * the standing ones that moved wait in `_movedStanding` for the end of the step. All rays go
 * through EachOnRay, which differs only in what is done with a hit.
 */
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>
#include <utility>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/physics/Sweep.h"

namespace Engine {
namespace {

// What a fast body may sink into something on its way: enough for it to slide along a wall without
// being stopped at every step, and never so much that its middle gets to the other side.
float AllowedDepth(const PhysicsBody& body) {
    // A plate 4 cm thick has a Thinness of 0.02 and may sink in by 0.01; from a thickness of 20 cm
    // on, the limit is 0.05.
    return std::min(0.05f, body.Thinness / 2);  // m
}

Vector3 Damped(Vector3 velocity, float damping) {
    // Dividing, unlike subtracting a part, can't turn the velocity round, however strong the
    // damping.
    return velocity / (1 + damping * Time::PhysicsStep);
}

Quaternion TurnBy(Vector3 angles) {
    const float angle = angles.Length();
    return angle > 0 ? Quaternion::AngleAxis(angle * DegreesPerRadian, angles / angle)
                     : Quaternion{};
}

// The angular velocity that turns one into the other within a step.
Vector3 TurningSpeed(Quaternion from, Quaternion to) {
    Quaternion turn = to * from.Inverse();
    // A quaternion and its negative are the same rotation; with W below 0 it would describe the
    // long way round.
    if (turn.W < 0) turn = {-turn.X, -turn.Y, -turn.Z, -turn.W};
    const Vector3 axis{turn.X, turn.Y, turn.Z};
    // The quaternion holds half the angle. For a quarter turn both arguments are 0.707, atan2
    // gives 45 degrees, and doubled that is 90.
    return axis.Normalized() * (2 * std::atan2(axis.Length(), turn.W) / Time::PhysicsStep);
}

Pose PoseAfter(const PhysicsBody& body, float seconds) {
    const Pose& now = body.Now;
    Quaternion rotation = now.Rotation;
    if (body.AngularVelocity != Vector3::Zero)
        rotation = (TurnBy(body.AngularVelocity * seconds) * rotation).Normalized();
    // Written so that what stands still stays where it is to the last digit.
    const Vector3 swing = now.Rotation * body.LocalCenter - rotation * body.LocalCenter;
    return {now.Position + (body.Velocity * seconds + swing), rotation};
}

void FollowBody(PhysicsCollider& collider) {
    collider.World = collider.Body->Now * collider.Place;
    collider.Bounds = collider.Shape.BoundsAt(collider.World);
}

void FollowBody(PhysicsBody& body) {
    body.Bounds = {};
    for (PhysicsCollider* collider : body.Colliders) {
        FollowBody(*collider);
        // Triggers stay out of the bounds, so they never make two bodies count as close.
        if (!collider->IsTrigger) body.Bounds.Add(collider->Bounds);
    }
}

// Where the next step may take it, whichever way it is pushed.
Box ReachOf(const PhysicsBody& body) {
    const float way = body.Velocity.Length() + body.AngularVelocity.Length() * body.Radius;
    return Grown(body.Bounds, way * Time::PhysicsStep + ContactSolver::Reach);
}

float SwingOf(const PhysicsBody& body) {
    return body.AngularVelocity.Length() * body.Radius * Time::PhysicsStep;
}

}  // namespace

PhysicsBody& PhysicsWorld::AddBody(const PhysicsBody& settings, const Pose& pose) {
    PhysicsBody& body = _bodyPool.Add(settings);
    // Bodies and colliders draw from the same counter, so an Id also tells which of the two came
    // first.
    body.Id = ++_lastId;
    body.Now = body.Before = pose;
    body.MeasureShape();
    body.ApplySettings();
    _bodies.push_back(&body);
    return body;
}

void PhysicsWorld::Remove(PhysicsBody& body) {
    // Nothing here detaches its colliders, wheels and joints, which still point at the body, so
    // they have to be removed before it.
    std::erase(_bodies, &body);
    _bodyPool.Remove(body);
}

PhysicsCollider& PhysicsWorld::AddCollider(const PhysicsCollider& settings) {
    PhysicsCollider& collider = _colliderPool.Add(settings);
    collider.Id = ++_lastId;
    Settle(collider);
    return collider;
}

void PhysicsWorld::Settle(PhysicsCollider& collider) {
    if (PhysicsBody* body = collider.Body) {
        body->Colliders.push_back(&collider);
        body->MeasureShape();
        // A new collider changes where the body reaches, so the next step treats the body as one
        // that was put there anew.
        body->IsPlaced = true;
        body->Wake();
        FollowBody(*body);
        if (collider.IsTrigger) _triggerWatch.Carry(collider);
    } else {
        // The flag and the place in `_movedStanding` go together: Move adds a collider only while
        // the flag is off, so none gets in twice.
        collider.HasMoved = true;
        collider.World = collider.WorldBefore = collider.Place;
        collider.Bounds = collider.Shape.BoundsAt(collider.World);
        Home(collider).Add(collider);
        _movedStanding.push_back(&collider);
    }
}

void PhysicsWorld::Uproot(PhysicsCollider& collider) {
    // Undoes what Settle did, and must find Body, IsTrigger and the rest as they were then.
    if (PhysicsBody* body = collider.Body) {
        std::erase(body->Colliders, &collider);
        body->MeasureShape();
        FollowBody(*body);
        if (collider.IsTrigger) _triggerWatch.Drop(collider);
    } else {
        Home(collider).Remove(collider);
        // Or else the next step would still go through a collider that is gone.
        std::erase(_movedStanding, &collider);
    }
}

void PhysicsWorld::Remove(PhysicsCollider& collider) {
    _contactSolver.Forget(collider);
    Uproot(collider);
    _triggerWatch.Forget(collider);
    // Wheels remember their ground beyond the step, so the pointer must go before the collider
    // does.
    for (const PhysicsBody* body : _bodies)
        for (PhysicsWheel* wheel : body->Wheels)
            if (wheel->Contact.Ground == &collider) wheel->Contact.Ground = nullptr;
    _colliderPool.Remove(collider);
}

void PhysicsWorld::Change(PhysicsCollider& collider, const PhysicsCollider& settings) {
    const bool meetsTheSame = settings.IsTrigger == collider.IsTrigger &&
                              settings.Layer == collider.Layer &&
                              settings.ExcludedLayers == collider.ExcludedLayers;
    meetsTheSame ? _contactSolver.Reshape(collider) : _contactSolver.Forget(collider);
    // Taken out under its old settings and put back under the new ones, since both Uproot and
    // Settle go by what the collider says at that moment. Id and Body outlast the change, whatever
    // the new settings hold.
    Uproot(collider);
    if (settings.IsTrigger != collider.IsTrigger) _triggerWatch.Forget(collider);
    const std::uint32_t id = collider.Id;
    PhysicsBody* body = collider.Body;
    collider = settings;
    collider.Id = id;
    collider.Body = body;
    Settle(collider);
}

void PhysicsWorld::Move(PhysicsCollider& collider, const Pose& pose) {
    // Only for colliders without a body, whose Place is in the world. WorldBefore stays as it is,
    // so several moves between two steps make up one way from where the first began.
    if (!collider.HasMoved) _movedStanding.push_back(&collider);
    collider.HasMoved = true;
    collider.Place = collider.World = pose;
    collider.Bounds = collider.Shape.BoundsAt(pose);
    Home(collider).NoteMove();
}

PhysicsWheel& PhysicsWorld::AddWheel(const PhysicsWheel& settings, PhysicsBody& body) {
    PhysicsWheel& wheel = _wheelPool.Add(settings);
    wheel.Body = &body;
    wheel.Extension = wheel.SuspensionDistance;
    body.Wheels.push_back(&wheel);
    body.Wake();
    return wheel;
}

void PhysicsWorld::Remove(PhysicsWheel& wheel) {
    std::erase(wheel.Body->Wheels, &wheel);
    _wheelPool.Remove(wheel);
}

PhysicsJoint& PhysicsWorld::AddJoint(const PhysicsJoint& settings) {
    PhysicsJoint& joint = _jointPool.Add(settings);
    _joints.push_back(&joint);
    // Both bodies must be set. They wake because a joint that comes or goes changes what holds
    // them.
    for (PhysicsBody* body : {joint.First, joint.Second}) {
        body->Joints.push_back(&joint);
        body->Wake();
    }
    return joint;
}

void PhysicsWorld::Remove(PhysicsJoint& joint) {
    std::erase(_joints, &joint);
    for (PhysicsBody* body : {joint.First, joint.Second}) {
        std::erase(body->Joints, &joint);
        body->Wake();
    }
    _jointPool.Remove(joint);
}

void PhysicsWorld::Step() {
    _contacts.clear();
    _triggers.clear();
    // Comes before Accelerate, which throws away the orders of a sleeping body.
    WakeTogether(_joints);
    // Wheels don't roll on bodies that have wheels themselves. If no other body has colliders,
    // their rays can leave out the bodies altogether.
    _canStandOnBodies = std::any_of(_bodies.begin(), _bodies.end(), [](const PhysicsBody* body) {
        return body->Wheels.empty() && !body->Colliders.empty();
    });
    for (PhysicsBody* body : _bodies)
        Accelerate(*body);
    _wheelSolver.Roll();
    FindCloseBodies();
    FindNeighbours();
    _contactSolver.Solve(_neighbours, _joints, _contacts);
    // Reads the velocities as the solver left them, so it can't come any earlier.
    MeasureWays();
    for (PhysicsBody* body : _bodies)
        Travel(*body);
    Rest();

    // Flags and ways are reset only after the triggers have been looked at, so that they can still
    // notice how a collider moved.
    _triggerWatch.Look(_movedStanding, _triggers);
    for (PhysicsCollider* collider : _movedStanding) {
        collider->HasMoved = false;
        collider->WorldBefore = collider->World;
    }
    _movedStanding.clear();
}

void PhysicsWorld::Accelerate(PhysicsBody& body) {
    if (body.IsPlaced) FollowBody(body);
    body.HasMoved = body.IsPlaced;
    body.IsPlaced = body.IsTouching = false;
    body.Before = body.Now;
    // Any other body than a kinematic one jumps to its target, even asleep. Before jumps with it,
    // so no way lies between.
    if (body.Next.Target && !body.IsKinematic) {
        body.Now = body.Before = *body.Next.Target;
        body.HasMoved = true;
        FollowBody(body);
    }
    if (body.IsAsleep) {
        body.Next = {};
        return;
    }

    constexpr float step = Time::PhysicsStep;
    // Needs the pose to be final, for the inertia in world axes depends on the rotation.
    body.ApplySettings();
    // Empties Next, so that no force acts twice. What this step still needs, such as Target or
    // Share, has to be written back afterwards.
    const PhysicsBody::Orders orders = std::exchange(body.Next, {});
    if (body.IsKinematic) {
        body.Next.Target = orders.Target;
        const Pose target = orders.Target.value_or(body.Now);
        // The speed that brings the centre of mass to the target in just one step. Without a
        // target it is 0, so a kinematic body stops by itself, and a velocity set from outside
        // doesn't last.
        body.Velocity = (target.ToWorld(body.LocalCenter) - body.Center()) / step;
        body.AngularVelocity = TurningSpeed(body.Now.Rotation, target.Rotation);
        return;
    }
    // It arrives exactly, so it goes no further in this step.
    if (orders.Target) body.Next.Share = 0;

    const Vector3 oldVelocity = body.Velocity;
    const Vector3 oldAngularVelocity = body.AngularVelocity;
    if (body.UsesGravity) body.Velocity += Gravity * step;
    // 10 N on 2 kg add 5 m/s in a second. Gravity above needs no mass, as it is an acceleration
    // already.
    body.Velocity += orders.Force * (body.InverseMass * step);
    body.Velocity = Damped(body.Velocity, body.LinearDamping);
    body.AngularVelocity += body.Turn(orders.Torque * step + orders.TorqueImpulse);
    body.AngularVelocity = Damped(body.AngularVelocity, body.AngularDamping);
    // Gravity and forces were added regardless, so what is frozen is cleared at the end.
    if (body.Frozen != FrozenAxes::None) body.AngularVelocity = {};
    if (body.Frozen == FrozenAxes::All) body.Velocity = {};
    if (!body.Wheels.empty()) _wheelSolver.Stand(body, oldVelocity, oldAngularVelocity);
}

void PhysicsWorld::FindCloseBodies() {
    _closeBodies.clear();
    // All reaches have to be known before the first pair is compared.
    for (PhysicsBody* body : _bodies)
        body->Reach = ReachOf(*body);
    for (std::size_t i = 0; i < _bodies.size(); ++i) {
        PhysicsBody& body = *_bodies[i];
        // Starting behind the first body gives each pair once and no body with itself, so 4 bodies
        // make 6 pairs.
        for (std::size_t j = i + 1; j < _bodies.size(); ++j) {
            PhysicsBody& other = *_bodies[j];
            if (!AreTouching(body.Reach, other.Reach)) continue;
            // Two kinematic bodies can't push each other, and two sleeping ones have nothing to
            // settle. A sleeping body beside an awake one does count.
            const bool isMeeting =
                !(body.IsKinematic && other.IsKinematic) && !(body.IsAsleep && other.IsAsleep);
            if (isMeeting && !body.IsJointedTo(other)) _closeBodies.push_back({&body, &other});
        }
    }
}

void PhysicsWorld::FindNeighbours() {
    _neighbours.clear();
    for (const PhysicsBody* body : _bodies) {
        // Kinematic and sleeping bodies don't react to what stands, so only the others look for
        // it.
        if (!body->CanMove()) continue;
        for (PhysicsCollider* own : body->Colliders) {
            if (own->IsTrigger) continue;
            const Box reach = Grown(own->Bounds, ContactSolver::Reach);
            _standing.Overlapping(reach, [&](PhysicsCollider& other) {
                if (own->Meets(other) && other.Shape.MayTouch(other.World, reach))
                    _neighbours.push_back({own, &other});
            });
        }
    }
    for (const BodyPair& pair : _closeBodies) {
        for (PhysicsCollider* first : pair.First->Colliders) {
            // Growing one of the two boxes is enough to find gaps up to ContactSolver::Reach.
            const Box reach = Grown(first->Bounds, ContactSolver::Reach);
            for (PhysicsCollider* second : pair.Second->Colliders) {
                const bool isSolid = !first->IsTrigger && !second->IsTrigger;
                if (isSolid && first->Meets(*second) && AreTouching(reach, second->Bounds))
                    _neighbours.push_back({first, second});
            }
        }
    }
}

void PhysicsWorld::MeasureWays() {
    // Every End must be there before the pairs are looked at, since MeetOnWay reads those of both
    // bodies. A kinematic body ends at its target, a sleeping one where it is.
    for (PhysicsBody* body : _bodies)
        body->Next.End = body->CanMove() ? PoseAfter(*body, Time::PhysicsStep)
                                         : body->Next.Target.value_or(body->Now);
    for (PhysicsBody* body : _bodies)
        if (body->IsContinuous && body->CanMove()) MeetOnWay(*body);
    for (const BodyPair& pair : _closeBodies)
        if (pair.First->IsContinuous || pair.Second->IsContinuous) MeetOnWay(pair);
    // Last, when each body's own share is known, so that a chain takes the smallest of them.
    StopTogether(_joints);
}

void PhysicsWorld::MeetOnWay(PhysicsBody& body) {
    // A way no longer than half the thinnest collider can't carry the body through anything. With
    // a Thinness of 0.1, a way of 0.08 is passed over and one of 0.12 is looked at.
    if (body.Velocity.Length() * Time::PhysicsStep + SwingOf(body) <= body.Thinness) return;
    for (const PhysicsCollider* own : body.Colliders) {
        if (own->IsTrigger) continue;
        const Glide way{*own, own->World, body.Next.End * own->Place};
        Box bounds = own->Bounds;
        // The box around both start and end finds what lies between them.
        bounds.Add(own->Shape.BoundsAt(way.To));
        _standing.Overlapping(bounds, [&](const PhysicsCollider& other) {
            if (!own->Meets(other)) return;
            const Glide still{other, other.World, other.World};
            // The smallest share wins, which is the first thing met on the way.
            body.Next.Share =
                std::min(body.Next.Share, MeetingShare(way, still, AllowedDepth(body)));
        });
    }
}

void PhysicsWorld::MeetOnWay(const BodyPair& pair) {
    const auto [a, b] = pair;
    // Only the speed against each other counts: two bodies that fly side by side at 50 m/s don't
    // approach at all.
    const float approach = (a->Velocity - b->Velocity).Length() * Time::PhysicsStep;
    if (approach + SwingOf(*a) + SwingOf(*b) <= std::min(a->Thinness, b->Thinness)) return;
    const float depth = std::min(AllowedDepth(*a), AllowedDepth(*b));
    for (const PhysicsCollider* first : a->Colliders) {
        for (const PhysicsCollider* second : b->Colliders) {
            if (first->IsTrigger || second->IsTrigger || !first->Meets(*second)) continue;
            const Glide firstWay{*first, first->World, a->Next.End * first->Place};
            const Glide secondWay{*second, second->World, b->Next.End * second->Place};
            const float share = MeetingShare(firstWay, secondWay, depth);
            // The share was measured with both on their way, so it holds only if both stop there.
            a->Next.Share = std::min(a->Next.Share, share);
            b->Next.Share = std::min(b->Next.Share, share);
        }
    }
}

void PhysicsWorld::Travel(PhysicsBody& body) {
    if (body.IsAsleep) return;
    const float share = body.Next.Share;
    // A kinematic body goes all its way, whatever its share says; the others have to give way to
    // it.
    if (share >= 1 || body.IsKinematic) {
        body.Now = body.Next.End;
    } else if (share > 0) {
        // Moves for a part of the step instead of blending the two poses, so it stays on the same
        // curve. A share of 0.25 is a quarter of the step's time; at 0 the body stays where it is.
        // The velocity is kept.
        body.Now = PoseAfter(body, Time::PhysicsStep * share);
    }
    // Sets Share back to 1 and drops a target that has been reached.
    body.Next = {};
    if (body.Now != body.Before) {
        body.HasMoved = true;
        FollowBody(body);
    }

    // Turning at 0.1 rad/s counts as still for a body that touches something, but not for one in
    // the air.
    const float turn = body.IsTouching ? PhysicsBody::LyingTurn : PhysicsBody::SleepSpeed;
    const bool isStill =
        body.Velocity.Length() < PhysicsBody::SleepSpeed && body.AngularVelocity.Length() < turn;
    // One lively step starts the count from 0 again.
    body.StillTime = isStill ? body.StillTime + Time::PhysicsStep : 0;
}

void PhysicsWorld::Rest() {
    // Without this, one part of a chain could fall asleep before the rest, only for WakeTogether
    // to wake it in the next step.
    RestTogether(_joints);
    for (PhysicsBody* body : _bodies)
        if (!body->IsAsleep && body->StillTime >= PhysicsBody::SleepDelay) body->Sleep();
}

bool PhysicsWorld::Raycast(const PhysicsRay& ray, PhysicsHit& hit) const {
    return Cast(ray, false, hit);
}

bool PhysicsWorld::FindGround(const PhysicsRay& ray, PhysicsHit& hit) const {
    return Cast(ray, true, hit);
}

std::vector<PhysicsHit> PhysicsWorld::RaycastAll(const PhysicsRay& ray) const {
    std::vector<PhysicsHit> hits;
    const Vector3 direction = ray.Direction.Normalized();
    float length = ray.Length;
    // Leaves the remaining length alone, unlike Cast, so the ray goes on behind each hit and all
    // are found.
    EachOnRay(ray, false, length, [&](PhysicsCollider& collider, const MeshHit& found, float&) {
        hits.push_back({.Collider = &collider,
                        .Distance = found.Distance,
                        .Point = ray.Origin + direction * found.Distance,
                        .Normal = found.Normal});
    });
    // Equal distances in order of creation, so that the same run gives the same list.
    std::ranges::sort(
        hits, {}, [](const PhysicsHit& hit) { return std::pair(hit.Distance, hit.Collider->Id); });
    return hits;
}

bool PhysicsWorld::Cast(const PhysicsRay& ray, bool isForWheel, PhysicsHit& hit) const {
    float length = ray.Length;
    hit.Collider = nullptr;
    EachOnRay(ray, isForWheel, length,
              [&](PhysicsCollider& collider, const MeshHit& found, float& left) {
                  // Shortens the ray to this hit, so whatever is found later lies no farther away,
                  // and the last one taken is the nearest. In the end `length` is its distance.
                  left = found.Distance;
                  hit.Collider = &collider;
                  hit.Normal = found.Normal;
              });
    // On a miss only Collider is reset; the other fields keep what they held.
    if (!hit.Collider) return false;
    hit.Distance = length;
    hit.Point = ray.Origin + ray.Direction.Normalized() * length;
    return true;
}

template <class Take>
void PhysicsWorld::EachOnRay(const PhysicsRay& ray, bool isForWheel, float& length,
                             Take&& take) const {
    const Vector3 direction = ray.Direction.Normalized();
    // A ray without length or direction hits nothing.
    if (length <= 0 || direction == Vector3::Zero) return;

    const auto meet = [&](PhysicsCollider& collider, const Pose& pose, float& left) {
        MeshHit found;
        if (!(ray.Layers & collider.LayerBit())) return;
        if (collider.Shape.Raycast(pose, ray.Origin, direction, left, found))
            take(collider, found, left);
    };
    const auto meetStanding = [&](const StandingColliders& colliders) {
        // Spares the search when no collider in there is on a layer the ray asks for.
        if (!(colliders.Layers() & ray.Layers)) return;
        colliders.Along(ray.Origin, direction, length, [&](PhysicsCollider& collider, float& left) {
            meet(collider, collider.World, left);
        });
    };
    // What stands comes first: a near hit shortens `length`, and bodies beyond it then drop out by
    // the cheap test below.
    meetStanding(_standing);
    if (ray.HitsTriggers) meetStanding(_standingTriggers);

    const bool meetsBodies = !isForWheel || _canStandOnBodies;
    for (std::size_t i = 0; meetsBodies && i < _bodies.size(); ++i) {
        const PhysicsBody* body = _bodies[i];
        if (!(body->Layers & ray.Layers) || body == ray.Ignored) continue;
        if (isForWheel && !body->Wheels.empty()) continue;
        const Vector3 toBody = body->Now.Position - ray.Origin;
        // How far along the ray the body's position lies. At (3, 4, 0) from the origin of a ray
        // along x this is 3, and the squared distance from the line is 25 - 9 = 16, so a Radius
        // below 4 rules the body out.
        const float along = Dot(toBody, direction);
        const float reach = body->Radius;
        if (along < -reach || along > length + reach) continue;
        if (toBody.SquaredLength() - along * along > reach * reach) continue;
        // Between steps a body may have been placed elsewhere while its colliders' World still
        // lags behind, so their pose is then worked out from Now.
        for (PhysicsCollider* collider : body->Colliders)
            if (!collider->IsTrigger || ray.HitsTriggers)
                meet(*collider, body->IsPlaced ? body->Now * collider->Place : collider->World,
                     length);
    }
}

}  // namespace Engine
