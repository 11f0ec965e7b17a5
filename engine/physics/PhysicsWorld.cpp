#include "engine/physics/PhysicsWorld.h"

#include <algorithm>
#include <utility>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/physics/Sweep.h"

namespace Engine {
namespace {

constexpr float ContactReach = 0.02f;  // m; contacts are kept up to this distance
// What a fast body may sink into something on its way. Less than any hull is thick, and enough for
// it to slide along a wall without being stopped at every step.
constexpr float AllowedDepth = 0.05f;  // m

Vector3 Damped(Vector3 velocity, float damping) {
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
    if (turn.W < 0) turn = {-turn.X, -turn.Y, -turn.Z, -turn.W};
    const Vector3 axis{turn.X, turn.Y, turn.Z};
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
        if (!collider->IsTrigger) body.Bounds.Add(collider->Bounds);
    }
}

// Where the next step may take it.
Box ReachOf(const PhysicsBody& body) {
    if (body.IsAsleep) return body.Bounds;
    const Vector3 way = body.Velocity * Time::PhysicsStep;
    const float swing = body.AngularVelocity.Length() * body.Radius * Time::PhysicsStep;
    Box reach = Grown(body.Bounds, swing);
    reach.Add(Box{reach.Min + way, reach.Max + way});
    return reach;
}

bool HasMoved(const PhysicsCollider& collider) {
    return collider.HasMoved || (collider.Body && collider.Body->HasMoved);
}

// Where its way through the last step began.
Pose Start(const PhysicsCollider& collider) {
    return collider.Body ? collider.Body->Before * collider.Place : collider.WorldBefore;
}

Box BoxOfWay(const PhysicsCollider& collider) {
    Box box = collider.Bounds;
    if (HasMoved(collider)) box.Add(collider.Shape.BoundsAt(Start(collider)));
    return box;
}

}  // namespace

PhysicsBody& PhysicsWorld::AddBody(const PhysicsBody& settings, const Pose& pose) {
    PhysicsBody& body = _bodyPool.Add(settings);
    body.Id = ++_lastId;
    body.Now = body.Before = pose;
    body.MeasureShape();
    body.ApplySettings();
    _bodies.push_back(&body);
    return body;
}

void PhysicsWorld::Remove(PhysicsBody& body) {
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
        body->IsPlaced = true;
        body->Wake();
        FollowBody(*body);
        if (collider.IsTrigger) _carriedTriggers.push_back(&collider);
    } else {
        collider.HasMoved = true;
        collider.World = collider.WorldBefore = collider.Place;
        collider.Bounds = collider.Shape.BoundsAt(collider.World);
        Home(collider).Add(collider);
        _movedStanding.push_back(&collider);
    }
}

void PhysicsWorld::Uproot(PhysicsCollider& collider) {
    _contactSolver.Forget(collider);
    if (PhysicsBody* body = collider.Body) {
        std::erase(body->Colliders, &collider);
        body->MeasureShape();
        FollowBody(*body);
        std::erase(_carriedTriggers, &collider);
    } else {
        Home(collider).Remove(collider);
        std::erase(_movedStanding, &collider);
    }
}

void PhysicsWorld::Remove(PhysicsCollider& collider) {
    Uproot(collider);
    ForgetInside(collider);
    _colliderPool.Remove(collider);
}

void PhysicsWorld::ForgetInside(const PhysicsCollider& collider) {
    std::erase_if(_inside, [&](const Inside& inside) {
        return inside.Trigger == &collider || inside.Other == &collider;
    });
}

void PhysicsWorld::Change(PhysicsCollider& collider, const PhysicsCollider& settings) {
    Uproot(collider);
    if (settings.IsTrigger != collider.IsTrigger) ForgetInside(collider);
    const std::uint32_t id = collider.Id;
    PhysicsBody* body = collider.Body;
    collider = settings;
    collider.Id = id;
    collider.Body = body;
    Settle(collider);
}

void PhysicsWorld::Move(PhysicsCollider& collider, const Pose& pose) {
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

void PhysicsWorld::Step() {
    _contacts.clear();
    _triggers.clear();
    for (PhysicsBody* body : _bodies)
        Accelerate(*body);
    FindNeighbours();
    _contactSolver.Solve(_neighbours, _contacts);
    // All ways are measured before anything moves, so that nobody's turn counts.
    for (PhysicsBody* body : _bodies)
        body->Way = ReachOf(*body);
    for (PhysicsBody* body : _bodies)
        if (body->CanMove() && body->IsContinuous) body->Next.Share = FreeShare(*body);
    for (PhysicsBody* body : _bodies)
        Travel(*body);
    NoticeTriggers();
}

void PhysicsWorld::Accelerate(PhysicsBody& body) {
    if (body.IsPlaced) FollowBody(body);
    body.HasMoved = body.IsPlaced;
    body.IsPlaced = false;
    body.Before = body.Now;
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
    body.ApplySettings();
    const PhysicsBody::Orders orders = std::exchange(body.Next, {});
    if (body.IsKinematic) {
        body.Next.Target = orders.Target;
        const Pose target = orders.Target.value_or(body.Now);
        body.Velocity = (target.ToWorld(body.LocalCenter) - body.Center()) / step;
        body.AngularVelocity = TurningSpeed(body.Now.Rotation, target.Rotation);
        return;
    }
    // It arrives exactly, so it goes no further in this step.
    if (orders.Target) body.Next.Share = 0;

    const Vector3 oldVelocity = body.Velocity;
    const Vector3 oldAngularVelocity = body.AngularVelocity;
    if (body.UsesGravity) body.Velocity += Gravity * step;
    body.Velocity += orders.Force * (body.InverseMass * step);
    body.Velocity = Damped(body.Velocity, body.LinearDamping);
    body.AngularVelocity += body.Turn(orders.Torque * step + orders.TorqueImpulse);
    body.AngularVelocity = Damped(body.AngularVelocity, body.AngularDamping);
    if (body.Frozen != FrozenAxes::None) body.AngularVelocity = {};
    if (body.Frozen == FrozenAxes::All) body.Velocity = {};
    if (!body.Wheels.empty()) _wheelSolver.Solve(body, oldVelocity, oldAngularVelocity);
}

void PhysicsWorld::FindNeighbours() {
    _neighbours.clear();
    for (std::size_t i = 0; i < _bodies.size(); ++i) {
        const PhysicsBody& body = *_bodies[i];
        if (body.Colliders.empty()) continue;
        if (body.CanMove()) {
            for (PhysicsCollider* own : body.Colliders) {
                if (own->IsTrigger) continue;
                const Box reach = Grown(own->Bounds, ContactReach);
                _standing.Overlapping(reach, [&](PhysicsCollider& other) {
                    if (own->Meets(other) && other.Shape.MayTouch(other.World, reach))
                        _neighbours.push_back({own, &other});
                });
            }
        }
        for (std::size_t j = i + 1; j < _bodies.size(); ++j) {
            const PhysicsBody& other = *_bodies[j];
            if (!Touch(body.Bounds, other.Bounds)) continue;
            if ((body.IsKinematic && other.IsKinematic) || (body.IsAsleep && other.IsAsleep))
                continue;
            MeetColliders(body, other);
        }
    }
}

void PhysicsWorld::MeetColliders(const PhysicsBody& a, const PhysicsBody& b) {
    for (PhysicsCollider* first : a.Colliders) {
        if (first->IsTrigger) continue;
        for (PhysicsCollider* second : b.Colliders) {
            if (second->IsTrigger || !first->Meets(*second)) continue;
            if (Touch(Grown(first->Bounds, ContactReach), second->Bounds))
                _neighbours.push_back({first, second});
        }
    }
}

float PhysicsWorld::FreeShare(const PhysicsBody& body) const {
    constexpr float step = Time::PhysicsStep;
    const auto wayOf = [](const PhysicsBody& mover) {
        return mover.IsAsleep ? mover.Now : PoseAfter(mover, step);
    };
    const float swing = body.AngularVelocity.Length() * body.Radius * step;
    const Pose end = wayOf(body);
    float share = body.Next.Share;
    const auto meet = [&](const PhysicsCollider& own, const PhysicsCollider& other,
                          const Pose& otherEnd) {
        if (other.IsTrigger || !own.Meets(other)) return;
        share = std::min(share, MeetingShare({own, own.World, end * own.Place},
                                             {other, other.World, otherEnd}, AllowedDepth));
    };

    if (body.Velocity.Length() * step + swing > body.Thinness) {
        for (const PhysicsCollider* own : body.Colliders) {
            if (own->IsTrigger) continue;
            Box way = own->Bounds;
            way.Add(own->Shape.BoundsAt(end * own->Place));
            _standing.Overlapping(
                way, [&](const PhysicsCollider& other) { meet(*own, other, other.World); });
        }
    }
    for (const PhysicsBody* other : _bodies) {
        if (other == &body) continue;
        if (!Touch(other->Way, body.Way)) continue;
        const Vector3 approach = (body.Velocity - other->Velocity) * step;
        if (approach.Length() + swing <= body.Thinness) continue;
        const Pose otherEnd = wayOf(*other);
        for (const PhysicsCollider* own : body.Colliders)
            for (const PhysicsCollider* collider : other->Colliders)
                if (!own->IsTrigger) meet(*own, *collider, otherEnd * collider->Place);
    }
    return share;
}

void PhysicsWorld::Travel(PhysicsBody& body) {
    if (body.IsAsleep) return;
    constexpr float step = Time::PhysicsStep;
    if (body.IsKinematic) {
        if (body.Next.Target) body.Now = *body.Next.Target;
    } else {
        body.Now = PoseAfter(body, step * body.Next.Share);
    }
    body.Next = {};
    if (body.Now != body.Before) {
        body.HasMoved = true;
        FollowBody(body);
    }

    const bool isStill = body.Velocity.Length() < PhysicsBody::SleepSpeed &&
                         body.AngularVelocity.Length() < PhysicsBody::SleepSpeed;
    body.StillTime = isStill ? body.StillTime + step : 0;
    if (body.StillTime >= PhysicsBody::SleepDelay) body.Sleep();
}

void PhysicsWorld::NoticeTriggers() {
    const auto hasLeft = [&](const Inside& inside) {
        if (!HasMoved(*inside.Trigger) && !HasMoved(*inside.Other)) return false;
        if (inside.Trigger->Meets(*inside.Other) && Overlap(*inside.Trigger, *inside.Other))
            return false;
        _triggers.push_back({TouchPhase::End, inside.Trigger, inside.Other});
        return true;
    };
    std::erase_if(_inside, hasLeft);

    const bool hasTriggers = !_standingTriggers.All().empty() || !_carriedTriggers.empty();
    if (hasTriggers) {
        for (const PhysicsBody* body : _bodies) {
            if (!body->HasMoved) continue;
            for (PhysicsCollider* collider : body->Colliders)
                Enter(*collider);
        }
        for (PhysicsCollider* collider : _movedStanding)
            Enter(*collider);
    }
    for (PhysicsCollider* collider : _movedStanding) {
        collider->HasMoved = false;
        collider->WorldBefore = collider->World;
    }
    _movedStanding.clear();
}

void PhysicsWorld::Enter(PhysicsCollider& mover) {
    const Box way = BoxOfWay(mover);
    if (!mover.IsTrigger) {
        _standingTriggers.Overlapping(way,
                                      [&](PhysicsCollider& trigger) { Enter(trigger, mover); });
        for (PhysicsCollider* trigger : _carriedTriggers)
            if (Touch(BoxOfWay(*trigger), way)) Enter(*trigger, mover);
        return;
    }
    // What moves itself has been or will be looked at from its own side.
    _standing.Overlapping(way, [&](PhysicsCollider& other) {
        if (!HasMoved(other)) Enter(mover, other);
    });
    for (const PhysicsBody* body : _bodies) {
        if (body->HasMoved || !Touch(body->Bounds, way)) continue;
        for (PhysicsCollider* other : body->Colliders)
            if (!other->IsTrigger && Touch(other->Bounds, way)) Enter(mover, *other);
    }
}

void PhysicsWorld::Enter(PhysicsCollider& trigger, PhysicsCollider& other) {
    if (other.Shape.Form == ColliderShape::Kind::Mesh || !trigger.Meets(other)) return;
    if (trigger.Body && trigger.Body == other.Body) return;
    // What has just left began its way inside.
    const auto isSame = [&](const auto& known) {
        return known.Trigger == &trigger && known.Other == &other;
    };
    if (std::any_of(_inside.begin(), _inside.end(), isSame)) return;
    if (std::any_of(_triggers.begin(), _triggers.end(), isSame)) return;
    if (Overlap(trigger, other)) {
        _inside.push_back({&trigger, &other});
        _triggers.push_back({TouchPhase::Begin, &trigger, &other});
        return;
    }
    const Glide triggerWay{trigger, Start(trigger), trigger.World};
    const Glide otherWay{other, Start(other), other.World};
    if (MeetingShare(triggerWay, otherWay, 0) >= 1) return;
    _triggers.push_back({TouchPhase::Begin, &trigger, &other});
    _triggers.push_back({TouchPhase::End, &trigger, &other});
}

bool PhysicsWorld::Raycast(const PhysicsRay& ray, PhysicsHit& hit) const {
    return Cast(ray, false, hit);
}

bool PhysicsWorld::FindGround(const PhysicsRay& ray, PhysicsHit& hit) const {
    return Cast(ray, true, hit);
}

bool PhysicsWorld::Cast(const PhysicsRay& ray, bool isForWheel, PhysicsHit& hit) const {
    const Vector3 direction = ray.Direction.Normalized();
    float length = ray.Length;
    if (length <= 0 || direction == Vector3::Zero) return false;

    hit.Collider = nullptr;
    const auto meet = [&](PhysicsCollider& collider, const Pose& pose, float& left) {
        MeshHit found;
        if (!(ray.Layers & collider.LayerBit())) return;
        if (!collider.Shape.Raycast(pose, ray.Origin, direction, left, found)) return;
        left = found.Distance;
        hit.Collider = &collider;
        hit.Normal = found.Normal;
    };
    const auto meetStanding = [&](const StandingColliders& colliders) {
        if (!(colliders.Layers() & ray.Layers)) return;
        colliders.Along(ray.Origin, direction, length, [&](PhysicsCollider& collider, float& left) {
            meet(collider, collider.World, left);
        });
    };
    meetStanding(_standing);
    if (ray.HitsTriggers) meetStanding(_standingTriggers);

    for (const PhysicsBody* body : _bodies) {
        if (!(body->Layers & ray.Layers) || body == ray.Ignored) continue;
        if (isForWheel && !body->Wheels.empty()) continue;
        const Vector3 toBody = body->Now.Position - ray.Origin;
        const float along = Dot(toBody, direction);
        const float reach = body->Radius;
        if (along < -reach || along > length + reach) continue;
        if (toBody.SquaredLength() - along * along > reach * reach) continue;
        for (PhysicsCollider* collider : body->Colliders)
            if (!collider->IsTrigger || ray.HitsTriggers)
                meet(*collider, body->Now * collider->Place, length);
    }
    if (!hit.Collider) return false;
    hit.Distance = length;
    hit.Point = ray.Origin + direction * length;
    return true;
}

}  // namespace Engine
