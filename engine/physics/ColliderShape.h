#pragma once

#include <memory>

#include "engine/base/Pose.h"
#include "engine/physics/CollisionMesh.h"
#include "engine/physics/ConvexHull.h"

class btCollisionShape;

namespace Engine {

/// The form of a collider around its own centre.
struct ColliderShape {
    enum class Kind { Box, Sphere, Capsule, Hull, Mesh };

    static ColliderShape Cuboid(Vector3 extents) { return {.Form = Kind::Box, .Extents = extents}; }
    static ColliderShape Sphere(float radius) { return {.Form = Kind::Sphere, .Radius = radius}; }
    /// Stands along y; `height` counts both caps.
    static ColliderShape Capsule(float radius, float height) {
        const float stem = std::max(0.0f, height * 0.5f - radius);
        return {.Form = Kind::Capsule, .Extents = {0, stem, 0}, .Radius = radius};
    }
    static ColliderShape Convex(std::shared_ptr<const ConvexHull> hull) {
        return {.Form = Kind::Hull, .Hull = std::move(hull)};
    }
    /// Only for what no force moves.
    static ColliderShape Triangles(std::shared_ptr<const CollisionMesh> mesh) {
        return {.Form = Kind::Mesh, .Mesh = std::move(mesh)};
    }

    Box BoundsAt(const Pose& pose) const;
    /// A point within it, in its own space.
    Vector3 Middle() const { return Form == Kind::Hull ? Hull->Bounds().Center() : Vector3{}; }
    /// False when a mesh has no triangle near the region; a guess from its box for all others.
    bool MayTouch(const Pose& pose, const Box& region) const;
    /// Calls visit(corner) for those of a box or hull, in its own space; round forms have none.
    template <class Visit>
    void EachCorner(Visit&& visit) const {
        if (Form == Kind::Box) {
            for (const float x : {-Extents.X, Extents.X})
                for (const float y : {-Extents.Y, Extents.Y})
                    for (const float z : {-Extents.Z, Extents.Z})
                        visit(Vector3{x, y, z});
        } else if (Form == Kind::Hull) {
            for (const Vector3 corner : Hull->Corners())
                visit(corner);
        }
    }
    /// Where a ray of unit direction enters, seen from outside: what holds the origin is not met.
    bool Raycast(const Pose& pose, Vector3 origin, Vector3 direction, float length,
                 MeshHit& hit) const;

    Kind Form = Kind::Box;
    Vector3 Extents;   // half of a box; of a capsule (0, half its stem, 0)
    float Radius = 0;  // m
    std::shared_ptr<const ConvexHull> Hull;
    std::shared_ptr<const CollisionMesh> Mesh;
    mutable std::shared_ptr<btCollisionShape> ForBullet;  // made when first needed
};

}  // namespace Engine
