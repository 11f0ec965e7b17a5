#include "engine/physics/MeshCollider.h"

#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(MeshCollider);

void MeshCollider::SetMesh(std::vector<Vector3> points, std::vector<std::uint32_t> corners) {
    _points = std::move(points);
    _corners = std::move(corners);
    Refresh();
}

std::optional<ColliderShape> MeshCollider::MakeShape(Vector3 scale, bool isFree) const {
    if (_corners.empty()) return std::nullopt;
    if (!isFree && !_isConvex && !IsTrigger())
        return ColliderShape::Triangles(std::make_shared<CollisionMesh>(_points, _corners, scale));
    std::vector<Vector3> points;
    for (const Vector3 point : _points)
        points.push_back(point * scale);
    return ColliderShape::Convex(std::make_shared<ConvexHull>(points));
}

}  // namespace Engine
