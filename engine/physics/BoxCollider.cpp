/*
 * Makes a cuboid of half extents from the full size, absolute because a mirroring scale would turn
 * them negative.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(BoxCollider);

std::optional<ColliderShape> BoxCollider::MakeShape(Vector3 scale, bool) const {
    const Vector3 extents = _size * scale * 0.5f;
    return ColliderShape::Cuboid({std::abs(extents.X), std::abs(extents.Y), std::abs(extents.Z)});
}

}  // namespace Engine
