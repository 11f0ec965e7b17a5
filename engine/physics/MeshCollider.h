#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

/// Triangles while nothing but the game moves it; their convex hull on a free body, as a trigger,
/// or when asked for.
class MeshCollider : public Collider {
public:
    /// Points and corners, three for each triangle, clockwise as seen from outside.
    void SetMesh(std::vector<Vector3> points, std::vector<std::uint32_t> corners);
    void ClearMesh() { SetMesh({}, {}); }
    bool IsConvex() const { return _isConvex; }
    void SetConvex(bool isConvex) { Change(_isConvex, isConvex); }

private:
    std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const override;
    Pose ShapePlace() const override { return {}; }

    bool _isConvex = false;
    std::vector<Vector3> _points;
    std::vector<std::uint32_t> _corners;

    BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (SetConvex), (), (_isConvex))
};

}  // namespace Engine
