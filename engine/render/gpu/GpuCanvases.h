#pragma once

#include <math/mat4.h>
#include <math/vec4.h>
#include <utils/Entity.h>

#include <array>
#include <memory>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/render/gpu/GpuWorld.h"

namespace filament {
class Camera;
class IndexBuffer;
class MaterialInstance;
class Scene;
class VertexBuffer;
class View;
}  // namespace filament

namespace Engine::Gpu {

/// Draws what lies flat on the screen: the cameras' pictures, then the canvases. All of it is one
/// renderable with a primitive for each batch, because Filament sorts blended objects by distance,
/// and only the primitives of one object by a number. It is kept and only grows: the driver frees
/// what a destroyed one held some frames later, and has room for a few thousand such things.
class GpuCanvases {
public:
    GpuCanvases(filament::Engine& engine, GpuTextures& textures, GpuMaterials& materials);
    ~GpuCanvases();

    void Add(const DrawList& list, const Matrix4& toClip);
    /// Puts together what was added since the last call.
    void Finish(const std::vector<GpuWorld::Shown>& pictures, TextureSize screen);
    void Draw(filament::Renderer& renderer);

private:
    /// The buffers of one list. They serve again in the next frame, and keep their content if it is
    /// still the same list.
    struct Buffers {
        const DrawList* List = nullptr;
        std::uint64_t ListId = 0;
        std::uint64_t Revision = 0;
        filament::VertexBuffer* Vertices = nullptr;
        filament::IndexBuffer* Indices = nullptr;
        std::size_t VertexRoom = 0;
        std::size_t IndexRoom = 0;
    };
    struct Batch {
        std::size_t Buffers;
        std::uint32_t FirstIndex;
        std::uint32_t IndexCount;
        filament::MaterialInstance* Material;
    };
    /// Material instances of one package: taken in order, all free again in the next frame.
    struct Pool {
        std::string_view Package;
        std::vector<filament::MaterialInstance*> Instances;
        std::size_t Used = 0;
    };

    /// What the renderable holds for one batch.
    struct Primitive {
        filament::VertexBuffer* Vertices = nullptr;
        filament::IndexBuffer* Indices = nullptr;
        std::uint32_t FirstIndex = 0;
        std::uint32_t IndexCount = 0;
        filament::MaterialInstance* Material = nullptr;
        bool operator==(const Primitive&) const = default;
    };

    std::size_t FillBuffers(const DrawList& list);
    filament::MaterialInstance& Take(std::string_view package);
    template <class Buffer>
    void Destroy(Buffer* buffer);
    void Build();
    void Grow();
    Primitive PrimitiveOf(const Batch& batch) const;

    filament::Engine& _engine;
    GpuTextures& _textures;
    GpuMaterials& _materials;
    filament::Scene* _scene;
    filament::View* _view;
    utils::Entity _cameraEntity;
    filament::Camera* _camera;
    utils::Entity _entity;

    std::vector<Primitive> _drawn;  // by the renderable, one for each of its primitives
    Primitive _nothing;             // for those that no batch needs now

    std::vector<Buffers> _buffers;
    std::size_t _usedBuffers = 0;
    std::vector<Batch> _batches;
    std::vector<Pool> _pools;
    DrawList _pictureQuads;
};

}  // namespace Engine::Gpu
