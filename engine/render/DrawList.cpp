/*
 * Gathers quads into indexed triangles, joining neighbours of the same look into one batch, and
 * maps screen pixels to clip space.
 */
#include "engine/render/DrawList.h"

namespace Engine {

std::uint64_t DrawList::NextId() {
    static std::uint64_t last = 0;
    return ++last;
}

void DrawList::AddQuad(const DrawVertex (&corners)[4], const DrawBatch& look) {
    if (Batches.empty() || !Batches.back().LooksLike(look)) {
        Batches.push_back(look);
        // The caller's range is overwritten: `look` serves for its appearance only.
        Batches.back().FirstIndex = std::uint32_t(Indices.size());
        Batches.back().IndexCount = 0;
    }
    const auto first = std::uint32_t(Vertices.size());
    Vertices.insert(Vertices.end(), corners, corners + 4);
    // With four vertices present, the next quad gets 4, 5, 6 and 4, 6, 7.
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3})
        Indices.push_back(first + corner);
    Batches.back().IndexCount += 6;
}

Matrix4 PixelsToClip(float width, float height) {
    Matrix4 m;
    // Turned elements and bodies reach into the depth, and must not be cut off there.
    constexpr float Depth = 8192;
    // At a width of 1920, x = 0 lands on -1, 960 on 0 and 1920 on 1.
    m.M = {2 / width, 0, 0, 0, 0, 2 / height, 0, 0, 0, 0, 1 / Depth, 0, -1, -1, 0, 1};
    return m;
}

}  // namespace Engine
