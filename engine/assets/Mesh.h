#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Box.h"
#include "engine/base/Counted.h"
#include "engine/base/PackedColor.h"
#include "engine/base/Vector2.h"

namespace Engine {

/// The triangles of a mesh that are made of one material.
struct MeshPart {
    std::string Material;  // its name; the material slots of a renderer stand in this order
    std::uint32_t FirstIndex = 0;
    std::uint32_t IndexCount = 0;
};

/// Triangles in game coordinates, wound clockwise as seen from outside. Lists other than positions
/// may be empty.
class Mesh : public Counted {
public:
    std::string Name;
    std::vector<Vector3> Positions;
    std::vector<Vector3> Normals;
    std::vector<Vector2> TexCoords;  // from the picture's top left
    std::vector<PackedColor> Colors;
    std::vector<std::array<std::uint8_t, 4>> Joints;  // of the skin
    std::vector<std::array<float, 4>> Weights;        // sum 1
    std::vector<std::uint32_t> Indices;
    std::vector<MeshPart> Parts;
    /// Count up after a change, so that the screen shows it.
    std::uint32_t Revision = 0;

    bool IsSkinned() const { return !Joints.empty(); }
    std::size_t TriangleCount() const { return Indices.size() / 3; }

    const Box& Bounds() const;
    /// After positions have changed.
    void RecomputeBounds();
    /// Smooth across every vertex that triangles share.
    void RecomputeNormals();

    /// Simple bodies, for stages, tests and placeholders. `size` is measured across.
    void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, PackedColor color);
    void AddBox(Vector3 center, Vector3 size, PackedColor color);
    void AddBall(Vector3 center, float radius, PackedColor color);

private:
    mutable Box _bounds;
};

}  // namespace Engine
