/*
 * Hands the points to Bullet's hull computer and turns the result into corners, a bounding box and
 * a plane for each face that has a direction. An empty span leaves all three as they start.
 */
#include "engine/physics/ConvexHull.h"

#include <LinearMath/btConvexHullComputer.h>

namespace Engine {

ConvexHull::ConvexHull(std::span<const Vector3> points) {
    if (points.empty()) return;
    btConvexHullComputer hull;
    // Bullet reads three floats at each stride. The two zeros are the shrink distance and its
    // clamp, so the hull keeps its full size.
    hull.compute(&points[0].X, sizeof(Vector3), static_cast<int>(points.size()), 0, 0);

    _corners.reserve(hull.vertices.size());
    for (int i = 0; i < hull.vertices.size(); ++i) {
        const btVector3& corner = hull.vertices[i];
        _corners.emplace_back(corner.x(), corner.y(), corner.z());
        _box.Add(_corners.back());
    }

    const Vector3 inside = _box.Center();
    _faces.reserve(hull.faces.size());
    for (int i = 0; i < hull.faces.size(); ++i) {
        const auto* edge = &hull.edges[hull.faces[i]];
        const Vector3 a = _corners[edge->getSourceVertex()];
        const Vector3 b = _corners[edge->getTargetVertex()];
        const Vector3 c = _corners[edge->getNextEdgeOfFace()->getTargetVertex()];
        Vector3 normal = Cross(b - a, c - a).Normalized();
        if (normal == Vector3::Zero) continue;
        if (Dot(normal, a - inside) < 0) normal = -normal;
        // Whichever corner of the face is taken, the distance is the same: normal (0, 1, 0)
        // through (3, 2, 5) gives 2.
        _faces.push_back({normal, Dot(normal, a)});
    }
}

}  // namespace Engine
