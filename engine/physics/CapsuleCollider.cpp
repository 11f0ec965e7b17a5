/*
 * Makes a capsule from a radius, a height with both caps and an axis; MakeShape gives its size,
 * and ShapePlace turns it from Y, along which the shape itself stands.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(CapsuleCollider);

void CapsuleCollider::SetForm(float radius, float height, CapsuleAxis axis, Vector3 center) {
    _radius = radius;
    _height = height;
    _axis = axis;
    _center = center;
    Refresh();
}

std::optional<ColliderShape> CapsuleCollider::MakeShape(Vector3 scale, bool) const {
    const float x = std::abs(scale.X);
    const float y = std::abs(scale.Y);
    const float z = std::abs(scale.Z);
    // The height follows the scale along the axis, the radius the larger of the other two: along
    // Y, radius 0.5 and height 2 at scale (1, 3, 2) become 1 and 6.
    switch (_axis) {
        case CapsuleAxis::X:
            return ColliderShape::Capsule(_radius * std::max(y, z), _height * x);
        case CapsuleAxis::Y:
            return ColliderShape::Capsule(_radius * std::max(x, z), _height * y);
        case CapsuleAxis::Z:
            return ColliderShape::Capsule(_radius * std::max(x, y), _height * z);
    }
    return std::nullopt;
}

Pose CapsuleCollider::ShapePlace() const {
    switch (_axis) {
        case CapsuleAxis::X:
            return {_center, Quaternion::Euler(0, 0, 90)};
        case CapsuleAxis::Y:
            return {_center, {}};
        case CapsuleAxis::Z:
            return {_center, Quaternion::Euler(90, 0, 0)};
    }
    return {};
}

}  // namespace Engine
