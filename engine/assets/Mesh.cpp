/*
 * Works out the bounds and normals of a mesh and appends simple bodies to it. Each body adds its
 * vertices behind the existing ones, offsets its indices by their number, extends the last part
 * and drops the stored bounds.
 */
#include "engine/assets/Mesh.h"

#include "engine/base/Quaternion.h"

namespace Engine {

const Box& Mesh::Bounds() const {
    // Worked out when first asked for. An empty box means not yet known, so positions changed
    // directly stay unnoticed until RecomputeBounds.
    if (_bounds.IsEmpty())
        for (const Vector3 position : Positions)
            _bounds.Add(position);
    return _bounds;
}

void Mesh::RecomputeBounds() {
    _bounds = {};
}

void Mesh::RecomputeNormals() {
    // Starts from zero, since the loop below adds up the normals of the triangles at each corner.
    Normals.assign(Positions.size(), {});
    for (std::size_t i = 0; i + 2 < Indices.size(); i += 3) {
        const std::uint32_t a = Indices[i], b = Indices[i + 1], c = Indices[i + 2];
        // Its length is twice the triangle's area, so large triangles count for more.
        const Vector3 normal = Cross(Positions[b] - Positions[a], Positions[c] - Positions[a]);
        for (const std::uint32_t corner : {a, b, c})
            Normals[corner] += normal;
    }
    for (Vector3& normal : Normals)
        normal = normal.Normalized();
}

void Mesh::AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, PackedColor color) {
    if (Parts.empty()) Parts.push_back({});
    const auto first = std::uint32_t(Positions.size());
    // One normal for all four corners keeps the face flat, which is why a box has 24 vertices and
    // not 8. It comes from the first three corners, so d should lie in their plane.
    const Vector3 normal = Cross(b - a, c - a).Normalized();
    for (const Vector3 corner : {a, b, c, d}) {
        Positions.push_back(corner);
        Normals.push_back(normal);
        Colors.push_back(color);
    }
    // Two triangles, a b c and a c d, that wind the same way.
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3})
        Indices.push_back(first + corner);
    Parts.back().IndexCount += 6;
    RecomputeBounds();
}

void Mesh::AddBox(Vector3 center, Vector3 size, PackedColor color) {
    const Vector3 h = size * 0.5f;
    // Takes a sign for each axis: for size 2 around the origin, at(1, -1, 1) is the point (1, -1,
    // 1).
    const auto at = [&](int x, int y, int z) { return center + h * Vector3(x, y, z); };
    AddQuad(at(-1, -1, -1), at(-1, 1, -1), at(1, 1, -1), at(1, -1, -1), color);
    AddQuad(at(1, -1, 1), at(1, 1, 1), at(-1, 1, 1), at(-1, -1, 1), color);
    AddQuad(at(-1, -1, 1), at(-1, 1, 1), at(-1, 1, -1), at(-1, -1, -1), color);
    AddQuad(at(1, -1, -1), at(1, 1, -1), at(1, 1, 1), at(1, -1, 1), color);
    AddQuad(at(-1, 1, -1), at(-1, 1, 1), at(1, 1, 1), at(1, 1, -1), color);
    AddQuad(at(-1, -1, 1), at(-1, -1, -1), at(1, -1, -1), at(1, -1, 1), color);
}

void Mesh::AddBall(Vector3 center, float radius, PackedColor color) {
    constexpr int Around = 32, Down = 16;
    if (Parts.empty()) Parts.push_back({});
    const auto first = std::uint32_t(Positions.size());
    // Both ends are included, giving 17 rows of 33 vertices. The last column lies on the first but
    // needs the other edge of the picture.
    for (int y = 0; y <= Down; ++y)
        for (int x = 0; x <= Around; ++x) {
            const Vector2 share{float(x) / Around, float(y) / Down};
            const Vector3 way =
                Quaternion::Euler(share.Y * 180 - 90, share.X * 360, 0) * Vector3::Forward;
            Positions.push_back(center + way * radius);
            Normals.push_back(way);
            TexCoords.push_back({1 - share.X, share.Y});  // it grows to the left, seen from outside
            Colors.push_back(color);
        }
    for (int y = 0; y < Down; ++y)
        for (int x = 0; x < Around; ++x) {
            // A row is 33 vertices long: y = 1, x = 2 is vertex 35 of the ball, and the one below
            // it is 68.
            const std::uint32_t corner = first + std::uint32_t(y * (Around + 1) + x),
                                below = corner + Around + 1;
            Indices.insert(Indices.end(),
                           {corner, below, corner + 1, corner + 1, below, below + 1});
        }
    // Counts everything from the start of the last part to the end of the list.
    Parts.back().IndexCount = std::uint32_t(Indices.size()) - Parts.back().FirstIndex;
    RecomputeBounds();
}

}  // namespace Engine
