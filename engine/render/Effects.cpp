/*
 * Collects the frame's effect quads in shared buffers, split into batches by material and layer.
 * After Clear, Begin must come before the first AddQuad, which extends the last batch.
 */
#include "engine/render/Effects.h"

namespace Engine {

void Effects::Clear() {
    Vertices.clear();
    Indices.clear();
    Batches.clear();
}

void Effects::Begin(Share<Material> material, int layer) {
    // Only the last batch is compared, so materials A, B, A give three batches and keep their
    // order.
    if (!Batches.empty() && Batches.back().Material == material && Batches.back().Layer == layer)
        return;
    Batches.push_back({std::move(material), layer, std::uint32_t(Indices.size()), 0});
}

void Effects::AddQuad(const EffectVertex (&corners)[4]) {
    const auto first = std::uint32_t(Vertices.size());
    Vertices.insert(Vertices.end(), corners, corners + 4);
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3})
        Indices.push_back(first + corner);
    Batches.back().IndexCount += 6;
}

}  // namespace Engine
