#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/render/World.h"
#include "engine/render/gpu/GpuEffects.h"
#include "engine/render/gpu/GpuFigure.h"
#include "engine/render/gpu/GpuLight.h"
#include "engine/render/gpu/GpuStandingCanvases.h"
#include "engine/render/gpu/GpuView.h"

namespace filament {
class IndexBuffer;
class Renderer;
class VertexBuffer;
}  // namespace filament

namespace Engine::Gpu {

/// Keeps Filament's scene in step with the world. It holds no pointer into it between frames.
class GpuWorld {
public:
    GpuWorld(filament::Engine& engine, GpuTextures& textures, GpuMeshes& meshes,
             GpuMaterials& materials, GpuDrawLists& lists);
    ~GpuWorld();

    /// A canvas that stands in the world, for the next call of Follow.
    void Add(const DrawList& canvas, int layer, int order) { _canvases->Add(canvas, layer, order); }
    /// With nobody to watch, every figure counts as seen: what moves only for the eye would stop
    /// for good. What is hidden by a canvas isn't drawn, but for what is new: the driver then has
    /// it ready when the canvas goes.
    void Follow(World& world, TextureSize screen, bool isWatched, bool isHidden);
    void Draw(filament::Renderer& renderer);

    /// What the last pass brings to the screen, in drawing order.
    struct Shown {
        TextureId Picture;
        Vector2 Min, Max;  // shares of the screen, from the bottom left
        Color Edges;
    };
    const std::vector<Shown>& Pictures() const { return _pictures; }

private:
    void FollowViews(World& world, TextureSize screen, bool isHidden);
    void FollowFigures(World& world, bool isWatched);
    void FollowSky(const World& world);
    /// A bit for each view that shows the layer.
    std::uint8_t ViewsOf(int layer) const;

    filament::Engine& _engine;
    GpuTextures& _textures;
    GpuMeshes& _meshes;
    GpuMaterials& _materials;
    filament::Scene* _scene;
    std::unique_ptr<GpuLight> _light;
    std::unique_ptr<GpuEffects> _effects;
    std::unique_ptr<GpuStandingCanvases> _canvases;
    std::vector<std::unique_ptr<GpuView>> _views;
    std::vector<const View*> _shownViews;     // of this frame, in drawing order
    std::vector<const GpuView*> _drawnViews;  // those of them that somebody can see
    const View* _leadingView = nullptr;  // the first of those: lamps and shadows are where it looks
    std::vector<Shown> _pictures;
    std::unordered_map<std::uint64_t, std::unique_ptr<GpuFigure>> _figures;
    std::uint64_t _frame = 0;
    std::uint64_t _lastNews = 0;  // the frame with the newest figure or view

    utils::Entity _sky;
    filament::VertexBuffer* _skyVertices;
    filament::IndexBuffer* _skyIndices;
    Share<Material> _skyMaterial;
    bool _isSkyShown = false;
};

}  // namespace Engine::Gpu
