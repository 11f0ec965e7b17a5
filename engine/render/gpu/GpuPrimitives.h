#pragma once

#include <utils/Entity.h>

#include "engine/base/Box.h"
#include "engine/render/gpu/GpuDrawLists.h"

namespace filament {
class Scene;
}  // namespace filament

namespace Engine::Gpu {

/// Shows primitives, later ones over earlier ones. They are one renderable, because Filament sorts
/// blended objects by distance, and only the primitives of one object by a number. It is kept and
/// only grows.
class GpuPrimitives {
public:
    GpuPrimitives(filament::Engine& engine, filament::Scene& scene, const GpuDrawLists& lists);
    ~GpuPrimitives();
    GpuPrimitives(const GpuPrimitives&) = delete;

    /// Without bounds they are always in view. Those of a higher order lie over others, also over
    /// nearer ones.
    void Show(const std::vector<Primitive>& primitives, std::uint8_t layers = 1,
              const Box& bounds = {}, int order = 0);

private:
    void Grow(const std::vector<Primitive>& primitives);

    filament::Engine& _engine;
    filament::Scene& _scene;
    const GpuDrawLists& _lists;
    utils::Entity _entity;
    std::vector<Primitive> _drawn;  // one for each primitive of the renderable
    Primitive _nothing;             // for those that are not needed now
};

}  // namespace Engine::Gpu
