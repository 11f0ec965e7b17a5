#pragma once

#include <utils/Entity.h>

#include <functional>
#include <vector>

#include "engine/render/Effects.h"

namespace filament {
class Engine;
class IndexBuffer;
class Scene;
class VertexBuffer;
}  // namespace filament

namespace Engine::Gpu {

class GpuMaterials;

/// Particles and trails: one object of Filament's for each batch, since it sorts what is
/// see-through by distance.
class GpuEffects {
public:
    GpuEffects(filament::Engine& engine, filament::Scene& scene, GpuMaterials& materials)
        : _engine(engine), _scene(scene), _materials(materials) {}
    ~GpuEffects();

    /// `seenBy` gives a bit for each view that shows a layer.
    void Follow(const Effects& effects, const std::function<std::uint8_t(int layer)>& seenBy);

private:
    void FillBuffers(const Effects& effects);

    filament::Engine& _engine;
    filament::Scene& _scene;
    GpuMaterials& _materials;
    filament::VertexBuffer* _vertices = nullptr;
    filament::IndexBuffer* _indices = nullptr;
    std::size_t _vertexRoom = 0;
    std::size_t _indexRoom = 0;
    std::vector<utils::Entity> _entities;
};

}  // namespace Engine::Gpu
