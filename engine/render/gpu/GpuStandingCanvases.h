#pragma once

#include <functional>
#include <memory>

#include "engine/render/gpu/GpuPrimitives.h"

namespace Engine::Gpu {

/// Draws canvases that stand in the world, each as one object among its others.
class GpuStandingCanvases {
public:
    GpuStandingCanvases(filament::Engine& engine, filament::Scene& scene, GpuDrawLists& lists)
        : _engine(engine), _scene(scene), _lists(lists) {}

    void Add(const DrawList& list, int layer, int order);
    /// Shows what was added since the last call.
    void Finish(const std::function<std::uint8_t(int layer)>& seenBy);

private:
    struct Canvas {
        std::unique_ptr<GpuPrimitives> Shown;
        std::vector<Primitive> Primitives;
        Box Bounds;
        int Layer = 0;
        int Order = 0;
    };

    filament::Engine& _engine;
    filament::Scene& _scene;
    GpuDrawLists& _lists;
    std::vector<Canvas> _canvases;
    std::size_t _used = 0;
};

}  // namespace Engine::Gpu
