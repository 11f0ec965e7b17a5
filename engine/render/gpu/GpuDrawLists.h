#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/render/DrawList.h"

namespace filament {
class Engine;
class IndexBuffer;
class MaterialInstance;
class VertexBuffer;
}  // namespace filament

namespace Engine::Gpu {

class GpuMaterials;
class GpuTextures;

/// What Filament draws for one batch of a list.
struct Primitive {
    filament::VertexBuffer* Vertices = nullptr;
    filament::IndexBuffer* Indices = nullptr;
    std::uint64_t Buffers = 0;  // tells them from others that stood at the same addresses before
    std::uint32_t FirstIndex = 0;
    std::uint32_t IndexCount = 0;
    filament::MaterialInstance* Material = nullptr;
    bool operator==(const Primitive&) const = default;
};

/// Buffers and materials for the draw lists of a frame. They serve again in the next one: the
/// driver frees what was destroyed some frames later, and has room for a few thousand such things.
class GpuDrawLists {
public:
    /// What stands before a list is drawn over by it, or hides it.
    enum class Depth { Ignored, Tested };

    GpuDrawLists(filament::Engine& engine, GpuTextures& textures, GpuMaterials& materials);
    ~GpuDrawLists();
    GpuDrawLists(const GpuDrawLists&) = delete;

    /// Adds a primitive for each batch. `place` leads from the list's space to that of the scene.
    void Add(const DrawList& list, const Matrix4& place, Depth depth, std::vector<Primitive>& to);
    /// The same with one material of the caller's choice for each batch.
    template <class MakeMaterial>
    void AddPlain(const DrawList& list, const MakeMaterial& makeMaterial,
                  std::vector<Primitive>& to) {
        const std::size_t buffers = FillBuffers(list);
        for (const DrawBatch& batch : list.Batches)
            to.push_back(PrimitiveOf(buffers, batch, makeMaterial(batch)));
    }
    /// A material for this frame.
    filament::MaterialInstance& Take(std::string_view package, Depth depth = Depth::Ignored);
    /// Shows nothing, where a primitive is needed.
    Primitive Nothing() const;
    /// All that was taken is free again.
    void EndFrame();

private:
    /// They keep their content if the next frame has the same list in their place.
    struct Buffers {
        const DrawList* List = nullptr;
        std::uint64_t ListId = 0;
        std::uint64_t Revision = 0;
        std::uint64_t Id = 0;
        filament::VertexBuffer* Vertices = nullptr;
        filament::IndexBuffer* Indices = nullptr;
        std::size_t VertexRoom = 0;
        std::size_t IndexRoom = 0;
    };
    /// Material instances of one package, taken in order.
    struct Pool {
        std::string_view Package;
        Depth Depth;
        std::vector<filament::MaterialInstance*> Instances;
        std::size_t Used = 0;
    };

    std::size_t FillBuffers(const DrawList& list);
    Primitive PrimitiveOf(std::size_t buffers, const DrawBatch& batch,
                          filament::MaterialInstance& material) const;

    filament::Engine& _engine;
    GpuTextures& _textures;
    GpuMaterials& _materials;
    std::vector<Buffers> _buffers;
    std::size_t _usedBuffers = 0;
    std::uint64_t _lastId = 0;
    // Destroyed once nothing shows them. Many drivers give the next buffer the number of one that
    // is gone, and Filament would take the two for the same and leave the new one out.
    std::vector<filament::IndexBuffer*> _outgrown;
    std::vector<Pool> _pools;
    filament::VertexBuffer* _noVertices;
    filament::IndexBuffer* _noIndices;
    // Its picture is never freed. The driver writes into what a material still refers to, and by
    // then something else may stand there.
    filament::MaterialInstance* _noMaterial;
};

}  // namespace Engine::Gpu
