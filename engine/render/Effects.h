#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/PackedColor.h"
#include "engine/base/Share.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"
#include "engine/render/Material.h"

namespace Engine {

/// A corner of smoke, spray, a spark or a trail.
struct EffectVertex {
    Vector3 Position;
    Vector2 TexCoord;
    PackedColor Tint;
    Vector2 Offset;  // metres from the position, right and up as each camera sees it
};

/// Everything of this kind in the world, written anew for each frame.
struct Effects {
    struct Batch {
        Share<Engine::Material> Material;  // of Surface::Particle
        int Layer;
        std::uint32_t FirstIndex;
        std::uint32_t IndexCount;
    };

    std::vector<EffectVertex> Vertices;
    std::vector<std::uint32_t> Indices;
    std::vector<Batch> Batches;

    void Clear();
    void Begin(Share<Material> material, int layer);
    /// Into the batch that was begun last. `corners` go round.
    void AddQuad(const EffectVertex (&corners)[4]);
};

}  // namespace Engine
