#pragma once

#include <utils/Entity.h>

#include <vector>

#include "engine/render/World.h"

namespace filament {
class Engine;
class MaterialInstance;
class Scene;
}  // namespace filament

namespace Engine::Gpu {

class GpuMaterials;
class GpuMeshes;

/// What Filament knows of one figure, kept in step with it.
class GpuFigure {
public:
    GpuFigure(filament::Engine& engine, filament::Scene& scene);
    ~GpuFigure();
    GpuFigure(const GpuFigure&) = delete;
    GpuFigure& operator=(const GpuFigure&) = delete;

    /// `seenBy` has a bit for each view that shows the figure's layer.
    void Follow(const Figure& figure, std::uint8_t seenBy, bool isInShadowMap, GpuMeshes& meshes,
                GpuMaterials& materials);

    /// Until it is followed again.
    void Hide();

    std::uint64_t LastFrame = 0;

private:
    void Build(const Figure& figure, GpuMeshes& meshes, GpuMaterials& materials);
    void FollowMaterials(const Figure& figure, GpuMaterials& materials);
    void FollowBones(const Figure& figure);
    void FreeOwn();
    void Free(const std::vector<filament::MaterialInstance*>& instances);

    filament::Engine& _engine;
    filament::Scene& _scene;
    utils::Entity _entity;

    // What it was built from, held so that it can't go before this does.
    Share<Mesh> _mesh;
    std::uint32_t _meshRevision = 0;
    std::vector<Share<Material>> _materials;

    std::vector<filament::MaterialInstance*> _shown;  // one a part
    std::vector<filament::MaterialInstance*>
        _own;  // of figures that override their materials or fade
    std::size_t _bones = 0;
    std::uint32_t _overrides = 0;
    float _opacity = 1;
    std::uint32_t _materialRevisions = 0;
    Matrix4 _place;
    bool _isBuilt = false;
    bool _isPlaced = false;
    int _seenBy = -1;
};

}  // namespace Engine::Gpu
