/*
 * Shows a list of primitives through one renderable whose slots are reused from call to call. Show
 * compares each slot with what it held and sends on the differences; slots beyond the list get
 * _nothing. When the list outgrows the slots, Grow builds the renderable again with more of them.
 */
#include "engine/render/gpu/GpuPrimitives.h"

#include <filament/Engine.h>
#include <filament/RenderableManager.h>
#include <filament/Scene.h>
#include <utils/EntityManager.h>

#include <algorithm>
#include <bit>

#include "engine/render/gpu/Border.h"

namespace Engine::Gpu {
namespace {

filament::Box BoxOf(const Box& bounds) {
    constexpr float Thin = 0.001f;  // Filament refuses a box without any size
    // Filament wants the centre and half the size, and mirroring changes the centre alone. A flat
    // canvas of 2 by 1 by 0 metres gets the halves 1.001, 0.501 and 0.001.
    const Vector3 half = bounds.Size() * 0.5f + Vector3::One * Thin;
    return {Mirrored(bounds.Center()), {half.X, half.Y, half.Z}};
}

}  // namespace

GpuPrimitives::GpuPrimitives(filament::Engine& engine, filament::Scene& scene,
                             const GpuDrawLists& lists)
    : _engine(engine),
      _scene(scene),
      _lists(lists),
      _entity(utils::EntityManager::get().create()) {}

GpuPrimitives::~GpuPrimitives() {
    // The scene lets go first, then the renderable is destroyed, and the entity's id is given back
    // last.
    _scene.remove(_entity);
    _engine.destroy(_entity);
    utils::EntityManager::get().destroy(_entity);
}

void GpuPrimitives::Show(const std::vector<Primitive>& primitives, std::uint8_t layers,
                         const Box& bounds, int order) {
    constexpr int UsualPriority = 4, LastBeforeSky = 6;  // of Filament's eight
    auto& renderables = _engine.getRenderableManager();
    // Growing replaces the renderable, so its instance may be looked up only afterwards.
    if (primitives.size() > _drawn.size()) Grow(primitives);
    const auto renderable = renderables.getInstance(_entity);
    if (!renderable) return;  // there was never anything to show
    for (std::size_t i = 0; i < _drawn.size(); ++i) {
        const Primitive& next = i < primitives.size() ? primitives[i] : _nothing;
        if (_drawn[i] == next) continue;
        _drawn[i] = next;
        renderables.setGeometryAt(renderable, i,
                                  filament::RenderableManager::PrimitiveType::TRIANGLES,
                                  next.Vertices, next.Indices, next.FirstIndex, next.IndexCount);
        renderables.setMaterialInstanceAt(renderable, i, next.Material);
    }
    renderables.setLayerMask(renderable, 0xff, layers);
    // Filament draws higher priorities later. An order of 0 gives 4, 1 gives 5, and 3 would give 7
    // but is held at 6.
    renderables.setPriority(renderable,
                            std::uint8_t(std::clamp(UsualPriority + order, 0, LastBeforeSky)));
    renderables.setCulling(renderable, !bounds.IsEmpty());
    if (!bounds.IsEmpty()) renderables.setAxisAlignedBoundingBox(renderable, BoxOf(bounds));
}

void GpuPrimitives::Grow(const std::vector<Primitive>& primitives) {
    _scene.remove(_entity);
    auto& renderables = _engine.getRenderableManager();
    renderables.destroy(_entity);
    _nothing = _lists.Nothing();
    // Rounding up to a power of two makes rebuilding rare: 5 primitives get 8 slots, and the next
    // rebuild comes with the ninth.
    _drawn.assign(std::bit_ceil(primitives.size()), _nothing);
    std::ranges::copy(primitives, _drawn.begin());
    filament::RenderableManager::Builder builder(_drawn.size());
    // No box is given here, which Filament accepts only without culling and shadows. Show sets
    // culling and box right after.
    builder.culling(false).castShadows(false).receiveShadows(false);
    for (std::size_t i = 0; i < _drawn.size(); ++i) {
        const Primitive& drawn = _drawn[i];
        builder
            .geometry(i, filament::RenderableManager::PrimitiveType::TRIANGLES, drawn.Vertices,
                      drawn.Indices, drawn.FirstIndex, drawn.IndexCount)
            .material(i, drawn.Material)
            .blendOrder(i, std::uint16_t(i));
    }
    builder.build(_engine, _entity);
    _scene.addEntity(_entity);
}

}  // namespace Engine::Gpu
