#pragma once

#include <math/vec3.h>
#include <utils/Entity.h>

#include <array>

#include "engine/render/World.h"

namespace filament {
class Engine;
class IndirectLight;
class Scene;
}  // namespace filament

namespace Engine::Gpu {

/// Sun, ambient light, lamps and fog of the frame: what materials/light.glsl reads.
class GpuLight {
public:
    GpuLight(filament::Engine& engine, filament::Scene& scene);
    ~GpuLight();

    /// The view decides which lamps count and where shadows are sharpest.
    void Follow(const World& world, const View* view);

    /// How high above the ground one sees as much of the world as this view does, in metres.
    static float HeightOf(const View& view);

private:
    using Slots = std::array<filament::math::float3, 9>;
    void FollowSun(const SunLight& sun, float height, float focus);
    static Slots SlotsOf(const World& world, Vector3 viewer);

    filament::Engine& _engine;
    filament::Scene& _scene;
    utils::Entity _sun;
    filament::IndirectLight* _ambient = nullptr;
    Slots _slots{};
    int _shadowMapSize = -1;
};

}  // namespace Engine::Gpu
