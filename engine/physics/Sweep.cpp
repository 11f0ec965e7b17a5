#include "engine/physics/Sweep.h"

#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btContinuousConvexCollision.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>
#include <BulletCollision/NarrowPhaseCollision/btVoronoiSimplexSolver.h>

#include "engine/physics/BulletShape.h"

namespace Engine {
namespace {

constexpr float DepthLeft = 0.02f;  // m, for what is too deep already

// What Bullet's tests need to work in.
struct Workbench {
    btVoronoiSimplexSolver Simplex;
    btGjkEpaPenetrationDepthSolver Depth;
};

const btConvexShape& Convex(const PhysicsCollider& collider) {
    return static_cast<const btConvexShape&>(BulletShape(collider.Shape));
}

// Below 0 when they overlap.
float Gap(Workbench& bench, const btConvexShape& a, const btTransform& atA, const btConvexShape& b,
          const btTransform& atB) {
    btGjkPairDetector detector(&a, &b, &bench.Simplex, &bench.Depth);
    btGjkPairDetector::ClosestPointInput input;
    input.m_transformA = atA;
    input.m_transformB = atB;
    btPointCollector nearest;
    detector.getClosestPoints(input, nearest, nullptr);
    return nearest.m_hasResult ? nearest.m_distance : Far;
}

float Meeting(Workbench& bench, const btConvexShape& a, const btTransform (&wayA)[2],
              const btConvexShape& b, const btTransform (&wayB)[2], float depth) {
    btContinuousConvexCollision cast(&a, &b, &bench.Simplex, &bench.Depth);
    btConvexCast::CastResult result;
    result.m_allowedPenetration = depth;
    if (!cast.calcTimeOfImpact(wayA[0], wayA[1], wayB[0], wayB[1], result)) return 1;
    if (result.m_fraction > 0) return std::min(result.m_fraction, 1.0f);

    // They are deeper in each other already. The contact solver parts them; here they only may not
    // get much deeper.
    result.m_allowedPenetration = DepthLeft - Gap(bench, a, wayA[0], b, wayB[0]);
    if (!cast.calcTimeOfImpact(wayA[0], wayA[1], wayB[0], wayB[1], result)) return 1;
    return std::min(result.m_fraction, 1.0f);
}

// The triangles of a mesh near a box in the world.
template <class Visit>
void EachTriangle(const PhysicsCollider& mesh, const Box& region, const Visit& visit) {
    mesh.Shape.Mesh->Overlapping(
        BoxAt(region, mesh.World.Inverse()),
        [&](const CollisionMesh::Triangle& triangle, std::uint32_t) {
            btTriangleShape shape(ToBullet(triangle.A), ToBullet(triangle.B), ToBullet(triangle.C));
            shape.setMargin(0);
            visit(shape);
        });
}

// As `b` sees it, for a quick no: a long thin wall that stands askew fills a large box in the
// world.
bool MayMeet(const Glide& a, const Glide& b) {
    Box way = a.Collider.Shape.BoundsAt(b.From.Inverse() * a.From);
    if (a.From != a.To || b.From != b.To) way.Add(a.Collider.Shape.BoundsAt(b.To.Inverse() * a.To));
    return Touch(way, b.Collider.Shape.BoundsAt({}));
}

bool IsMesh(const PhysicsCollider& collider) {
    return collider.Shape.Form == ColliderShape::Kind::Mesh;
}

}  // namespace

bool Overlap(const PhysicsCollider& a, const PhysicsCollider& b) {
    if (IsMesh(a)) return !IsMesh(b) && Overlap(b, a);
    if (!Touch(a.Bounds, b.Bounds) || !MayMeet({a, a.World, a.World}, {b, b.World, b.World}))
        return false;
    Workbench bench;
    const btTransform atA = ToBullet(a.World);
    const btTransform atB = ToBullet(b.World);
    if (!IsMesh(b)) return Gap(bench, Convex(a), atA, Convex(b), atB) <= 0;
    bool isTouching = false;
    EachTriangle(b, a.Bounds, [&](const btTriangleShape& triangle) {
        isTouching = isTouching || Gap(bench, Convex(a), atA, triangle, atB) <= 0;
    });
    return isTouching;
}

float MeetingShare(const Glide& a, const Glide& b, float depth) {
    if (IsMesh(a.Collider)) return IsMesh(b.Collider) ? 1 : MeetingShare(b, a, depth);
    if (!MayMeet(a, b)) return 1;
    Workbench bench;
    const btTransform wayA[] = {ToBullet(a.From), ToBullet(a.To)};
    const btTransform wayB[] = {ToBullet(b.From), ToBullet(b.To)};
    if (!IsMesh(b.Collider))
        return Meeting(bench, Convex(a.Collider), wayA, Convex(b.Collider), wayB, depth);

    Box region = a.Collider.Shape.BoundsAt(a.From);
    region.Add(a.Collider.Shape.BoundsAt(a.To));
    float share = 1;
    EachTriangle(b.Collider, region, [&](const btTriangleShape& triangle) {
        share = std::min(share, Meeting(bench, Convex(a.Collider), wayA, triangle, wayB, depth));
    });
    return share;
}

}  // namespace Engine
