/*
 * A collider in the form of a box, kept unscaled in its object's space as a full size and a
 * centre.
 */
#pragma once

#include "engine/base/Box.h"
#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider : public Collider {
public:
    Vector3 Size() const { return _size; }  // m, from face to face
    void SetSize(Vector3 size) { Change(_size, size); }
    Vector3 Center() const { return _center; }
    /// In its object's space.
    Engine::Box Box() const { return {_center - _size * 0.5f, _center + _size * 0.5f}; }

private:
    std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const override;
    // Unscaled: Collider multiplies the position by the object's scale itself.
    Pose ShapePlace() const override { return {_center, {}}; }

    Vector3 _size = Vector3::One;
    Vector3 _center;

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (_size, _center))
};

}  // namespace Engine
