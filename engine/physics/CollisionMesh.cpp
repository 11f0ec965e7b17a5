/*
 * Builds a scaled triangle mesh with a tree of boxes over it, and answers rays, nearness and face
 * normals from the two. The constructor stores the triangles in the tree's order, so an index that
 * comes from the tree is also an index into them. Rays meet only the front of a triangle, whereas
 * FaceNormalAt accepts both sides and turns the normal towards a given point.
 */
#include "engine/physics/CollisionMesh.h"

namespace Engine {
namespace {

// Neighbours overlap by this share of their size: nothing may fall through the seam between them.
constexpr float Seam = 1e-4f;
// Half the size of the box around a contact in which FaceNormalAt looks for other faces.
constexpr float FaceReach = 0.01f;  // m

Box BoxOf(const CollisionMesh::Triangle& triangle) {
    Box box;
    box.Add(triangle.A);
    box.Add(triangle.B);
    box.Add(triangle.C);
    return box;
}

// Shortens `length` to the hit. `u` and `v` stay multiplied by the determinant, so a miss costs no
// division. With A (0, 0, 0), B (0, 0, 1), C (1, 0, 0) and a ray down from (0.25, 2, 0.25):
// determinant 1, u and v 0.25, distance 2.
bool MeetsFront(const CollisionMesh::Triangle& triangle, Vector3 origin, Vector3 direction,
                float& length) {
    const Vector3 ab = triangle.B - triangle.A;
    const Vector3 ac = triangle.C - triangle.A;
    const Vector3 p = Cross(direction, ac);
    const float determinant = Dot(ab, p);
    // Zero means that the ray runs along the triangle, below zero that it comes from behind.
    if (determinant <= 1e-12f) return false;
    const Vector3 t = origin - triangle.A;
    const float u = Dot(t, p);
    if (u < -Seam * determinant || u > (1 + Seam) * determinant) return false;
    const Vector3 q = Cross(t, ab);
    const float v = Dot(direction, q);
    if (v < -Seam * determinant || u + v > (1 + Seam) * determinant) return false;
    const float distance = Dot(ac, q) / determinant;
    if (distance < 0 || distance > length) return false;
    length = distance;
    return true;
}

}  // namespace

bool CollisionMesh::Triangle::IsOverOrUnder(Vector3 point) const {
    const Vector3 up = Cross(B - A, C - A);
    // For a point inside, the three products below add up to this squared length, so the margin is
    // a share of the triangle's size and not a fixed distance.
    const float least = -Seam * up.SquaredLength();
    return Dot(Cross(B - A, point - A), up) >= least && Dot(Cross(C - B, point - B), up) >= least &&
           Dot(Cross(A - C, point - C), up) >= least;
}

CollisionMesh::CollisionMesh(std::span<const Vector3> points,
                             std::span<const std::uint32_t> corners, Vector3 scale) {
    // An odd number of mirrored axes turns a mesh inside out.
    const bool isMirrored = scale.X * scale.Y * scale.Z < 0;
    std::vector<Triangle> triangles;
    std::vector<Box> boxes;
    triangles.reserve(corners.size() / 3);
    boxes.reserve(corners.size() / 3);
    // One or two corners left over at the end make no triangle and are passed over.
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
        Triangle triangle{points[corners[i]] * scale, points[corners[i + 1]] * scale,
                          points[corners[i + 2]] * scale};
        if (isMirrored) std::swap(triangle.B, triangle.C);
        boxes.push_back(BoxOf(triangle));
        triangles.push_back(triangle);
    }
    for (const Box& box : boxes)
        _box.Add(box);
    _tree.Build(boxes, 2);
    _triangles.reserve(triangles.size());
    // From here on the numbers of the tree are places in `_triangles`; both Raycast and
    // Overlapping rely on that.
    for (const std::uint32_t i : _tree.Order())
        _triangles.push_back(triangles[i]);
}

Vector3 CollisionMesh::FaceNormalAt(Vector3 point, Vector3 normal, Vector3 from,
                                    std::size_t triangle) const {
    Vector3 nearest = normal;
    float best = -1;
    const auto compare = [&](const Triangle& face) {
        const Vector3 front = face.Normal();
        // The sign is dropped, so the contact's normal may point to either side; `from` alone
        // decides which way the result looks.
        const float likeness = std::abs(Dot(front, normal));
        if (likeness <= best) return;
        best = likeness;
        nearest = Dot(from - face.A, front) < 0 ? -front : front;
    };
    // An index out of range, such as a negative one made unsigned, is skipped, and the search
    // around the point decides.
    if (triangle < _triangles.size()) compare(_triangles[triangle]);
    if (best > 0.99f) return nearest;  // within 8 degrees of its own

    const Box region = BoxAround(point, Vector3::One * FaceReach);
    Overlapping(region, [&](const Triangle& other, std::uint32_t) {
        // Checked again with the triangle's own box, so that only faces close to the point
        // compete. If there are none, `normal` comes back unchanged.
        if (AreTouching(BoxOf(other), region)) compare(other);
    });
    return nearest;
}

bool CollisionMesh::HasTrianglesNear(const Box& region) const {
    bool isAny = false;
    Overlapping(region, [&](const Triangle& triangle, std::uint32_t) {
        isAny = isAny || AreTouching(BoxOf(triangle), region);
    });
    return isAny;
}

bool CollisionMesh::Raycast(Vector3 origin, Vector3 direction, float length, MeshHit& hit) const {
    const Triangle* nearest = nullptr;
    _tree.Along(origin, direction, length, [&](std::uint32_t i, float& left) {
        // A hit writes its distance into `left`, and a triangle beyond `left` is refused, so a
        // later one replaces `nearest` only when it is no farther.
        if (MeetsFront(_triangles[i], origin, direction, left)) nearest = &_triangles[i];
    });
    if (!nearest) return false;
    hit.Distance = length;
    hit.Normal = nearest->Normal();
    return true;
}

}  // namespace Engine
