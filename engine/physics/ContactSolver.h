#pragma once

#include <memory>
#include <vector>

#include "engine/physics/ContactEvent.h"
#include "engine/physics/PhysicsJoint.h"

namespace Engine {

/// Two colliders that are near each other; the first belongs to a body.
struct ColliderPair {
    PhysicsCollider* First = nullptr;
    PhysicsCollider* Second = nullptr;
};

/// Keeps bodies out of each other and out of what stands, and jointed ones together. What neither
/// touches anything nor hangs on anything costs nothing here.
class ContactSolver {
public:
    static constexpr float Reach = 0.02f;  // m; contacts are kept up to this distance

    ContactSolver();
    ~ContactSolver();

    /// Changes the velocities of the bodies that touch something or are jointed, and lists what
    /// touches. `near` names all pairs that may touch and of which one can move.
    void Solve(std::vector<ColliderPair>& near, const std::vector<PhysicsJoint*>& joints,
               std::vector<ContactEvent>& events);
    /// Before a collider goes or changes. Whatever rested on it wakes up.
    void Forget(const PhysicsCollider& collider);
    /// After a collider has got another form or place in its body. It goes on touching what it
    /// touched, so that nobody hears of a new contact.
    void Reshape(const PhysicsCollider& collider);

private:
    class Bullet;
    std::unique_ptr<Bullet> _bullet;
};

}  // namespace Engine
