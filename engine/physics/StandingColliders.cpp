/*
 * Lists colliders and sorts their bounds into a tree, put off until a query needs it.
 */
#include "engine/physics/StandingColliders.h"

namespace Engine {

void StandingColliders::Add(PhysicsCollider& collider) {
    _all.push_back(&collider);
    _layers |= collider.LayerBit();
    _isOutdated = true;
}

void StandingColliders::Remove(PhysicsCollider& collider) {
    std::erase(_all, &collider);
    _isOutdated = true;
}

void StandingColliders::Sort() const {
    _boxes.clear();
    for (const PhysicsCollider* collider : _all)
        _boxes.push_back(collider->Bounds);
    // The tree's order refers to places in _all, so a changed list needs a new tree. After mere
    // moves the order still holds.
    if (_isOutdated) {
        _tree.Build(_boxes, 1);
        _sorted.clear();
        _layers = 0;
        for (const std::uint32_t i : _tree.Order()) {
            _sorted.push_back(_all[i]);
            _layers |= _all[i]->LayerBit();
        }
    } else {
        _tree.Refit(_boxes);
    }
    _isOutdated = _hasMoved = false;
}

}  // namespace Engine
