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

btTransform PlaceAt(const Glide& way, float share) {
    return ToBullet(Pose{Lerp(way.From.Position, way.To.Position, share),
                         Slerp(way.From.Rotation, way.To.Rotation, share)});
}

// Two convex forms on their ways: a collider, and another one or a triangle of it.
struct Crossing {
    Workbench& Bench;
    const btConvexShape& FormA;
    const btConvexShape& FormB;
    const Glide& WayA;
    const Glide& WayB;

    float GapAt(float share) const {
        return Gap(Bench, FormA, PlaceAt(WayA, share), FormB, PlaceAt(WayB, share));
    }

    // 0 when they are deeper in each other from the start, 1 when they never are.
    float Cast(float depth) const {
        btContinuousConvexCollision cast(&FormA, &FormB, &Bench.Simplex, &Bench.Depth);
        btConvexCast::CastResult result;
        result.m_allowedPenetration = depth;
        const bool isMeeting = cast.calcTimeOfImpact(
            ToBullet(WayA.From), ToBullet(WayA.To), ToBullet(WayB.From), ToBullet(WayB.To), result);
        if (isMeeting) return std::min(result.m_fraction, 1.0f);
        // The cast gives up on some that turn quickly.
        if (GapAt(1) >= -depth - DepthLeft) return 1;
        float before = 0;
        float after = 1;
        for (int i = 0; i < 4; ++i) {
            const float middle = (before + after) / 2;
            (GapAt(middle) < -depth ? after : before) = middle;
        }
        return before;
    }

    float Meet(float depth) const {
        const float share = Cast(depth);
        if (share > 0) return share;
        // They are deeper in each other already. The contact solver parts them; here they only may
        // not get much deeper.
        return Cast(DepthLeft - GapAt(0));
    }
};

// The triangles of a mesh near a box in the world.
template <class Visit>
void EachTriangle(const PhysicsCollider& mesh, const Box& region, const Visit& visit) {
    mesh.Shape.Mesh->Overlapping(
        BoxAt(region, mesh.World.Inverse()),
        [&](const CollisionMesh::Triangle& triangle, std::uint32_t) {
            btTriangleShape shape(ToBullet(triangle.A), ToBullet(triangle.B), ToBullet(triangle.C));
            shape.setMargin(0);
            visit(shape, triangle);
        });
}

// As `b` sees it, for a quick no: a long thin wall that stands askew fills a large box in the
// world.
bool MayMeet(const Glide& a, const Glide& b) {
    Box way = a.Collider.Shape.BoundsAt(b.From.Inverse() * a.From);
    if (a.From != a.To || b.From != b.To) way.Add(a.Collider.Shape.BoundsAt(b.To.Inverse() * a.To));
    return AreTouching(way, b.Collider.Shape.BoundsAt({}));
}

// A quick no for what slides over a triangle: all the way it sinks no deeper than that through its
// plane.
bool StaysOnItsSide(const btConvexShape& form, const Glide& way, const Glide& wayOfMesh,
                    const CollisionMesh::Triangle& triangle, float depth) {
    const Vector3 normal = triangle.Normal();
    // How far the form reaches to the other side of the plane, seen from its front or its back.
    const auto reach = [&](const Pose& at, const Pose& mesh, Vector3 side) {
        const Vector3 through = at.Rotation.Inverse() * (mesh.Rotation * -side);
        const Vector3 lowest = FromBullet(form.localGetSupportingVertex(ToBullet(through)));
        return -Dot(mesh.ToLocal(at.ToWorld(lowest)) - triangle.A, side);
    };
    for (const Vector3 side : {normal, -normal})
        if (reach(way.From, wayOfMesh.From, side) <= depth &&
            reach(way.To, wayOfMesh.To, side) <= depth)
            return true;
    return false;
}

}  // namespace

bool Overlap(const PhysicsCollider& a, const PhysicsCollider& b) {
    if (a.IsMesh()) return !b.IsMesh() && Overlap(b, a);
    if (!AreTouching(a.Bounds, b.Bounds) || !MayMeet({a, a.World, a.World}, {b, b.World, b.World}))
        return false;
    Workbench bench;
    const btTransform atA = ToBullet(a.World);
    const btTransform atB = ToBullet(b.World);
    if (!b.IsMesh()) return Gap(bench, Convex(a), atA, Convex(b), atB) <= 0;
    bool isTouching = false;
    EachTriangle(b, a.Bounds, [&](const btTriangleShape& form, const auto&) {
        isTouching = isTouching || Gap(bench, Convex(a), atA, form, atB) <= 0;
    });
    return isTouching;
}

float MeetingShare(const Glide& a, const Glide& b, float depth) {
    if (a.Collider.IsMesh()) return b.Collider.IsMesh() ? 1 : MeetingShare(b, a, depth);
    if (!MayMeet(a, b)) return 1;
    Workbench bench;
    const btConvexShape& form = Convex(a.Collider);
    if (!b.Collider.IsMesh()) return Crossing{bench, form, Convex(b.Collider), a, b}.Meet(depth);

    Box region = a.Collider.Shape.BoundsAt(a.From);
    region.Add(a.Collider.Shape.BoundsAt(a.To));
    float share = 1;
    EachTriangle(b.Collider, region,
                 [&](const btTriangleShape& part, const CollisionMesh::Triangle& triangle) {
                     if (StaysOnItsSide(form, a, b, triangle, depth)) return;
                     share = std::min(share, Crossing{bench, form, part, a, b}.Meet(depth));
                 });
    return share;
}

}  // namespace Engine
