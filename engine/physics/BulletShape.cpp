/*
 * Turns a collider's shape into the Bullet shape that matches it, once, and keeps the result in
 * the shape's ForBullet. Boxes, spheres, capsules and hulls become Bullet's own classes with their
 * numbers copied; a mesh is wrapped in TriangleShape, which shares the CollisionMesh and hands
 * over the triangles when Bullet asks for those in a region.
 */
#include "engine/physics/BulletShape.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btCapsuleShape.h>
#include <BulletCollision/CollisionShapes/btConcaveShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>

namespace Engine {
namespace {

// Bullet rounds convex forms by a margin; this much stays invisible and still keeps it exact.
constexpr float HullMargin = 0.01f;  // m

// Our own triangles as Bullet sees them, so that they are stored and sorted only once.
class TriangleShape final : public btConcaveShape {
public:
    explicit TriangleShape(std::shared_ptr<const CollisionMesh> mesh) : _mesh(std::move(mesh)) {
        // The "custom" type would be taken for a distance field.
        m_shapeType = FAST_CONCAVE_MESH_PROXYTYPE;
    }

    void processAllTriangles(btTriangleCallback* callback, const btVector3& min,
                             const btVector3& max) const override {
        _mesh->Overlapping({FromBullet(min), FromBullet(max)},
                           [&](const CollisionMesh::Triangle& triangle, std::uint32_t index) {
                               btVector3 corners[] = {ToBullet(triangle.A), ToBullet(triangle.B),
                                                      ToBullet(triangle.C)};
                               // The index travels along as Bullet's triangle index, with 0 as the
                               // part, so a contact can be traced back to its triangle.
                               callback->processTriangle(corners, 0, static_cast<int>(index));
                           });
    }
    void getAabb(const btTransform& at, btVector3& min, btVector3& max) const override {
        const Box box = _mesh->Bounds();
        btTransformAabb(ToBullet(box.Min), ToBullet(box.Max), getMargin(), at, min, max);
    }
    // Ignored, so a mesh must already have its final size; getLocalScaling keeps answering one.
    void setLocalScaling(const btVector3&) override {}
    const btVector3& getLocalScaling() const override { return _scale; }
    // Bullet takes zero for an axis that no torque can turn.
    void calculateLocalInertia(btScalar, btVector3& inertia) const override {
        inertia.setValue(0, 0, 0);
    }
    const char* getName() const override { return "Triangles"; }

private:
    std::shared_ptr<const CollisionMesh> _mesh;
    btVector3 _scale{1, 1, 1};
};

std::shared_ptr<btCollisionShape> Make(const ColliderShape& shape) {
    switch (shape.Form) {
        case ColliderShape::Kind::Box:
            return std::make_shared<btBoxShape>(ToBullet(shape.Extents));
        case ColliderShape::Kind::Sphere:
            return std::make_shared<btSphereShape>(shape.Radius);
        case ColliderShape::Kind::Capsule:
            // Bullet counts the height between the centres of the caps. With a radius of 0.5 and
            // an Extents.Y of 0.5 it gets 1, and the whole capsule is 2 long.
            return std::make_shared<btCapsuleShape>(shape.Radius, shape.Extents.Y * 2);
        case ColliderShape::Kind::Hull: {
            const std::vector<Vector3>& corners = shape.Hull->Corners();
            auto hull = std::make_shared<btConvexHullShape>();
            // With false the bounds aren't measured again at each point; recalcLocalAabb does it
            // once at the end.
            for (const Vector3 corner : corners)
                hull->addPoint(ToBullet(corner), false);
            hull->recalcLocalAabb();
            hull->setMargin(HullMargin);
            return hull;
        }
        case ColliderShape::Kind::Mesh:
            return std::make_shared<TriangleShape>(shape.Mesh);
    }
    return nullptr;
}

}  // namespace

const btCollisionShape& BulletShape(const ColliderShape& shape) {
    if (!shape.ForBullet) shape.ForBullet = Make(shape);
    return *shape.ForBullet;
}

}  // namespace Engine
