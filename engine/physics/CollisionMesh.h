#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/physics/BoundsTree.h"

namespace Engine {

struct MeshHit {
    float Distance = 0;
    Vector3 Normal;
};

/// Triangles that bodies, wheels and rays can meet. Made once and shared by all that stand on it.
/// The front of a triangle is where its corners run so that cross(b − a, c − a) points at you.
class CollisionMesh {
public:
    struct Triangle {
        Vector3 A, B, C;

        Vector3 Normal() const { return Cross(B - A, C - A).Normalized(); }
        /// Whether a point lies straight over or under it.
        bool IsOverOrUnder(Vector3 point) const;
    };

    CollisionMesh(std::span<const Vector3> points, std::span<const std::uint32_t> corners,
                  Vector3 scale = Vector3::One);

    const Box& Bounds() const { return _box; }
    /// Those of the same place lie beside each other.
    const std::vector<Triangle>& Triangles() const { return _triangles; }

    /// The nearest front along a ray of unit direction.
    bool Raycast(Vector3 origin, Vector3 direction, float length, MeshHit& hit) const;
    /// For a contact with a triangle: the normal of that face at the point which lies closest along
    /// the contact's, turned to the side of `from`. What slides over the seams between triangles
    /// would otherwise be caught by them.
    Vector3 FaceNormalAt(Vector3 point, Vector3 normal, Vector3 from, std::size_t triangle) const;
    bool HasTrianglesNear(const Box& region) const;
    template <class Visit>
    void Overlapping(const Box& region, Visit&& visit) const {
        _tree.Overlapping(region, [&](std::uint32_t i) { visit(_triangles[i], i); });
    }

private:
    BoundsTree _tree;
    Box _box;
    std::vector<Triangle> _triangles;
};

}  // namespace Engine
