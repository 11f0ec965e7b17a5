#pragma once

#include <unordered_map>

#include "engine/assets/Mesh.h"
#include "engine/base/Share.h"

namespace filament {
class Engine;
class IndexBuffer;
class VertexBuffer;
}  // namespace filament

namespace Engine::Gpu {

/// The buffers of every mesh that is shown.
class GpuMeshes {
public:
    struct Buffers {
        Share<Engine::Mesh> Mesh;
        std::uint32_t Revision = 0;
        filament::VertexBuffer* Vertices = nullptr;
        filament::IndexBuffer* Indices = nullptr;
    };

    explicit GpuMeshes(filament::Engine& engine) : _engine(engine) {}
    ~GpuMeshes();

    /// Made at the first call and anew after the mesh has changed.
    const Buffers& Of(const Share<Mesh>& mesh);
    /// Of meshes that nobody else holds.
    void FreeUnused();

private:
    void Fill(Buffers& buffers);
    void Free(const Buffers& buffers);

    filament::Engine& _engine;
    std::unordered_map<const Mesh*, Buffers> _buffers;
};

}  // namespace Engine::Gpu
