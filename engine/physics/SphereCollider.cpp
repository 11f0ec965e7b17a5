#include "engine/physics/SphereCollider.h"

#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(SphereCollider);

std::optional<ColliderShape> SphereCollider::MakeShape(Vector3 scale, bool) const {
    // It stays round, so the longest axis counts.
    const float largest = std::max({std::abs(scale.X), std::abs(scale.Y), std::abs(scale.Z)});
    return ColliderShape::Sphere(_radius * largest);
}

}  // namespace Engine
