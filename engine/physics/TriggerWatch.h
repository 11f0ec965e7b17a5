#pragma once

#include <vector>

#include "engine/physics/ContactEvent.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/StandingColliders.h"

namespace Engine {

/// Something solid came into a trigger or left it. Triangle meshes and other triggers don't count.
struct TriggerEvent {
    TouchPhase Phase = TouchPhase::Begin;
    PhysicsCollider* Trigger = nullptr;
    PhysicsCollider* Other = nullptr;
};

/// Notices what comes into triggers. It looks along the whole way of a step, so that nothing is too
/// fast.
class TriggerWatch {
public:
    /// All of these outlive it. `bodies` are in order of creation.
    TriggerWatch(const std::vector<PhysicsBody*>& bodies, const StandingColliders& solids,
                 const StandingColliders& triggers)
        : _bodies(bodies), _standing(solids), _standingTriggers(triggers) {}

    /// For triggers that belong to a body.
    void Carry(PhysicsCollider& trigger) { _carriedTriggers.push_back(&trigger); }
    void Drop(PhysicsCollider& trigger) { std::erase(_carriedTriggers, &trigger); }
    /// Whatever it was in, or was in it, has not left.
    void Forget(const PhysicsCollider& collider);

    /// After a step. `moved` are the colliders without a body that were moved before it.
    void Look(const std::vector<PhysicsCollider*>& moved, std::vector<TriggerEvent>& events);

private:
    struct Inside {
        PhysicsCollider* Trigger;
        PhysicsCollider* Other;
    };

    void Follow(PhysicsCollider& mover, std::vector<TriggerEvent>& events);
    void Test(PhysicsCollider& trigger, PhysicsCollider& other, std::vector<TriggerEvent>& events);

    const std::vector<PhysicsBody*>& _bodies;
    const StandingColliders& _standing;
    const StandingColliders& _standingTriggers;
    std::vector<PhysicsCollider*> _carriedTriggers;
    std::vector<Inside> _inside;
};

}  // namespace Engine
