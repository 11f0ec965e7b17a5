#include "engine/assets/Mesh.h"

namespace Engine {

const Box& Mesh::Bounds() const {
    if (_bounds.IsEmpty())
        for (const Vector3 position : Positions)
            _bounds.Add(position);
    return _bounds;
}

void Mesh::RecomputeBounds() {
    _bounds = {};
}

void Mesh::RecomputeNormals() {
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
    const Vector3 normal = Cross(b - a, c - a).Normalized();
    for (const Vector3 corner : {a, b, c, d}) {
        Positions.push_back(corner);
        Normals.push_back(normal);
        Colors.push_back(color);
    }
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3})
        Indices.push_back(first + corner);
    Parts.back().IndexCount += 6;
    RecomputeBounds();
}

void Mesh::AddBox(Vector3 center, Vector3 size, PackedColor color) {
    const Vector3 h = size * 0.5f;
    const auto at = [&](int x, int y, int z) { return center + h * Vector3(x, y, z); };
    AddQuad(at(-1, -1, -1), at(-1, 1, -1), at(1, 1, -1), at(1, -1, -1), color);
    AddQuad(at(1, -1, 1), at(1, 1, 1), at(-1, 1, 1), at(-1, -1, 1), color);
    AddQuad(at(-1, -1, 1), at(-1, 1, 1), at(-1, 1, -1), at(-1, -1, -1), color);
    AddQuad(at(1, -1, -1), at(1, 1, -1), at(1, 1, 1), at(1, -1, 1), color);
    AddQuad(at(-1, 1, -1), at(-1, 1, 1), at(1, 1, 1), at(1, 1, -1), color);
    AddQuad(at(-1, -1, 1), at(-1, -1, -1), at(1, -1, -1), at(1, -1, 1), color);
}

}  // namespace Engine
