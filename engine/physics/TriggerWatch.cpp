/*
 * Turns the moves of a step into Begin and End events for solids in triggers, and keeps a list of
 * the pairs that are still inside. Look first ends the pairs that have parted, then hands what has
 * moved to Follow, which picks candidates by their boxes. Test decides on each candidate and lists
 * it if it still overlaps at the end of the step. The order matters, since Test reads the fresh
 * End events to tell who has just left.
 */
#include "engine/physics/TriggerWatch.h"

#include <algorithm>

#include "engine/physics/Sweep.h"

namespace Engine {
namespace {

// Who arrives only with the last bit of his way gets in with the next step, and must not be told of
// twice.
constexpr float AtTheEnd = 0.99f;

bool HasMoved(const PhysicsCollider& collider) {
    return collider.HasMoved || (collider.Body && collider.Body->HasMoved);
}

// Where its way through the last step began.
Pose Start(const PhysicsCollider& collider) {
    return collider.Body ? collider.Body->Before * collider.Place : collider.WorldBefore;
}

Box BoundsOfWay(const PhysicsCollider& collider) {
    Box box = collider.Bounds;
    // The box of the start is joined on, so that something that jumped across a trigger is still
    // found.
    if (HasMoved(collider)) box.Add(collider.Shape.BoundsAt(Start(collider)));
    return box;
}

}  // namespace

void TriggerWatch::Forget(const PhysicsCollider& collider) {
    // The pairs are bare pointers that Look follows, so this has to happen before the collider is
    // gone.
    std::erase_if(_inside, [&](const Inside& inside) {
        return inside.Trigger == &collider || inside.Other == &collider;
    });
}

void TriggerWatch::Look(const std::vector<PhysicsCollider*>& moved,
                        std::vector<TriggerEvent>& events) {
    std::erase_if(_inside, [&](const Inside& inside) {
        const auto [trigger, other] = inside;
        if (!HasMoved(*trigger) && !HasMoved(*other)) return false;
        if (trigger->Meets(*other) && Overlap(*trigger, *other)) return false;
        events.push_back({TouchPhase::End, trigger, other});
        return true;
    });
    // Only Begin events are left to find, and without triggers there are none.
    if (_standingTriggers.All().empty() && _carriedTriggers.empty()) return;
    for (const PhysicsBody* body : _bodies) {
        if (!body->HasMoved) continue;
        for (PhysicsCollider* collider : body->Colliders)
            Follow(*collider, events);
    }
    for (PhysicsCollider* collider : moved)
        Follow(*collider, events);
}

void TriggerWatch::Follow(PhysicsCollider& mover, std::vector<TriggerEvent>& events) {
    const Box way = BoundsOfWay(mover);
    if (!mover.IsTrigger) {
        _standingTriggers.Overlapping(
            way, [&](PhysicsCollider& trigger) { Test(trigger, mover, events); });
        for (PhysicsCollider* trigger : _carriedTriggers)
            if (AreTouching(BoundsOfWay(*trigger), way)) Test(*trigger, mover, events);
        return;
    }
    // What moves itself has been or will be looked at from its own side.
    _standing.Overlapping(way, [&](PhysicsCollider& other) {
        if (!HasMoved(other)) Test(mover, other, events);
    });
    for (const PhysicsBody* body : _bodies) {
        if (body->HasMoved || !AreTouching(body->Bounds, way)) continue;
        for (PhysicsCollider* other : body->Colliders)
            if (!other->IsTrigger && AreTouching(other->Bounds, way)) Test(mover, *other, events);
    }
}

void TriggerWatch::Test(PhysicsCollider& trigger, PhysicsCollider& other,
                        std::vector<TriggerEvent>& events) {
    if (other.Shape.Form == ColliderShape::Kind::Mesh || !trigger.Meets(other)) return;
    // Two colliders without a body both have null here; the first check keeps them from passing
    // for parts of one body.
    if (trigger.Body && trigger.Body == other.Body) return;
    // What has just left began its way inside.
    const auto isSame = [&](const auto& known) {
        return known.Trigger == &trigger && known.Other == &other;
    };
    if (std::any_of(_inside.begin(), _inside.end(), isSame)) return;
    // Events that the caller left in the list from an earlier step would silence their pairs as
    // well.
    if (std::any_of(events.begin(), events.end(), isSame)) return;
    if (Overlap(trigger, other)) {
        _inside.push_back({&trigger, &other});
        events.push_back({TouchPhase::Begin, &trigger, &other});
        return;
    }
    const Glide triggerWay{trigger, Start(trigger), trigger.World};
    const Glide otherWay{other, Start(other), other.World};
    // At a share of 0.4 it went in and out again and gets both events. At 0.995 it is left for the
    // next step, and at 1 it may never have come near.
    if (MeetingShare(triggerWay, otherWay, 0) >= AtTheEnd) return;
    events.push_back({TouchPhase::Begin, &trigger, &other});
    events.push_back({TouchPhase::End, &trigger, &other});
}

}  // namespace Engine
