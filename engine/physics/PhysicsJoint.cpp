/*
 * Spreads a state along chains of jointed bodies until all that hang together agree on it. Waking,
 * the share of the way and the time at rest differ only in the rule they hand to SpreadAlong.
 */
#include "engine/physics/PhysicsJoint.h"

#include <algorithm>

#include "engine/physics/PhysicsBody.h"

namespace Engine {
namespace {

// Bodies hang together in chains, so what one tells its neighbour may go on from there.
template <class Tell>
void SpreadAlong(const std::vector<PhysicsJoint*>& joints, const Tell& tell) {
    // Ends only because a rule returns true just when it changed something, and always in the same
    // direction. With joints A-B and B-C and shares 1, 1 and 0.3, the first pass lowers B, the
    // second A, and the third finds nothing to do.
    bool hasChanged = true;
    while (hasChanged) {
        hasChanged = false;
        for (const PhysicsJoint* joint : joints)
            hasChanged |=
                tell(*joint->First, *joint->Second) || tell(*joint->Second, *joint->First);
    }
}

}  // namespace

void WakeTogether(const std::vector<PhysicsJoint*>& joints) {
    SpreadAlong(joints, [](const PhysicsBody& awake, PhysicsBody& other) {
        if (awake.IsAsleep || !other.IsAsleep) return false;
        other.Wake();
        return true;
    });
}

void StopTogether(const std::vector<PhysicsJoint*>& joints) {
    SpreadAlong(joints, [](const PhysicsBody& stopped, PhysicsBody& other) {
        if (other.Next.Share <= stopped.Next.Share) return false;
        other.Next.Share = stopped.Next.Share;
        return true;
    });
}

void RestTogether(const std::vector<PhysicsJoint*>& joints) {
    SpreadAlong(joints, [](const PhysicsBody& lively, PhysicsBody& other) {
        if (other.StillTime <= lively.StillTime) return false;
        other.StillTime = lively.StillTime;
        return true;
    });
}

}  // namespace Engine
