#pragma once

#include <vector>

#include "engine/physics/PhysicsCollider.h"

namespace Engine {

/// Colliders without a body, sorted by place. Most never move; those that do may.
class StandingColliders {
public:
    void Add(PhysicsCollider& collider);
    void Remove(PhysicsCollider& collider);
    /// After one was moved.
    void NoteMove() { _hasMoved = true; }

    const std::vector<PhysicsCollider*>& All() const { return _all; }
    std::uint32_t Layers() const { return _layers; }

    template <class Visit>
    void Overlapping(const Box& region, Visit&& visit) const {
        Tree().Overlapping(region, [&](std::uint32_t i) {
            PhysicsCollider& collider = *_sorted[i];
            if (AreTouching(collider.Bounds, region)) visit(collider);
        });
    }
    template <class Visit>
    void Along(Vector3 origin, Vector3 direction, float& length, Visit&& visit) const {
        Tree().Along(origin, direction, length,
                     [&](std::uint32_t i, float& left) { visit(*_sorted[i], left); });
    }

private:
    const BoundsTree& Tree() const {
        if (_isOutdated || _hasMoved) Sort();
        return _tree;
    }
    void Sort() const;

    std::vector<PhysicsCollider*> _all;
    // Worked out at the first question after a change.
    mutable BoundsTree _tree;
    mutable std::vector<PhysicsCollider*> _sorted;
    mutable std::vector<Box> _boxes;
    mutable std::uint32_t _layers = 0;
    mutable bool _isOutdated = false;
    mutable bool _hasMoved = false;
};

}  // namespace Engine
