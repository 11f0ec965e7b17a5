/*
 * Passes sun, ambient light, fog and the foremost lamps of a `World` to Filament. The sun is a
 * directional light, updated at each `Follow` and built anew when the size of its shadow map
 * changes. The rest is packed into the nine coefficients of an indirect light, as numbers for
 * shaders to unpack and not as true harmonics. That light is replaced only when a number in it
 * differs.
 */
#include "engine/render/gpu/GpuLight.h"

#include <filament/Engine.h>
#include <filament/IndirectLight.h>
#include <filament/LightManager.h>
#include <filament/Scene.h>
#include <utils/EntityManager.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/render/Detail.h"
#include "engine/render/gpu/Border.h"

namespace Engine::Gpu {
namespace {

using filament::LightManager;
using filament::math::float3;

// A white floor at noon, with the ambient light, then comes out just below white.
constexpr float FullSun = 1.15f;

struct FogGrowth {
    float3 Growth;  // by distance: even, exponential, squared exponential
    float Start = 0;
};

// One part of the growth at most is above zero, depending on the mode. Linear fog from 50 to 300
// metres grows by 1 / 250 = 0.004 a metre; the lower limit of 0.01 keeps an end at or before the
// start from dividing by zero or turning negative. A density of 0.01 gives about 0.0144, which
// reaches 1, one halving, at some 69 metres.
FogGrowth GrowthOf(const FogSettings& fog) {
    constexpr float PerHalving = 1.442695f;  // exp(x) = exp2(x × this)
    switch (fog.Mode) {
        case FogMode::None:
            break;
        case FogMode::Linear:
            return {{1 / std::max(fog.End - fog.Start, 0.01f), 0, 0}, fog.Start};
        case FogMode::Exponential:
            return {{0, fog.Density * PerHalving, 0}};
        case FogMode::ExponentialSquared:
            return {{0, 0, fog.Density * fog.Density * PerHalving}};
    }
    return {};
}

LightManager::ShadowOptions ShadowsFor(int mapSize, float height, float focus) {
    LightManager::ShadowOptions shadows;
    // The size is 0 when shadows are off, and the options still get a map of at least 1.
    shadows.mapSize = std::uint32_t(std::max(mapSize, 1));
    // A limited distance switches shadows off altogether in this version of Filament.
    shadows.shadowFar = 0;
    // Sharpest around what a race camera follows.
    shadows.shadowNearHint = std::max({8.0f, height, focus * 0.7f});  // metres
    shadows.shadowFarHint = 100 + 2 * height + focus;
    // Near the ground a bike must not part from its shadow; from above, roofs must not shade
    // themselves. Drivers that draw on the processor compile anew for each number, so it goes in
    // steps.
    constexpr float MetresPerStep = 4;
    // At a height of 12 this is 9 / 4, so 2 steps and a slope of 1.2. Below 7 metres it stays 0.8,
    // and from 27 on it is 2.
    const float steps = std::floor(std::max(height - 3, 0.0f) / MetresPerStep);
    shadows.polygonOffsetSlope = std::min(0.8f + 0.2f * steps, 2.0f);
    shadows.normalBias = 2;
    return shadows;
}

}  // namespace

GpuLight::GpuLight(filament::Engine& engine, filament::Scene& scene)
    : _engine(engine), _scene(scene), _sun(utils::EntityManager::get().create()) {}

// The scene lets go of both lights before they are destroyed.
GpuLight::~GpuLight() {
    _scene.remove(_sun);
    _scene.setIndirectLight(nullptr);
    _engine.destroy(_sun);
    utils::EntityManager::get().destroy(_sun);
    if (_ambient) _engine.destroy(_ambient);
}

// With a focus, the result is not a real height but one that fits how much is seen: 20 metres seen
// give 20 × 1.7 - 14 = 20, and 8 metres give 0. Without one, it is the camera's own height, at
// least 0.
float GpuLight::HeightOf(const View& view) {
    if (view.Focus <= 0) return std::max(view.Place.Position().Y, 0.0f);
    // From further away a longer lens shows no more.
    constexpr float Near = 14, PerMetreSeen = 1.7f;
    const float seen = LensReach(view.FieldOfView, UsualAspect) * view.Focus;
    return std::max(seen * PerMetreSeen - Near, 0.0f);
}

// Without a view, lamps are ranked from a default position, and height and focus count as 0.
void GpuLight::Follow(const World& world, const View* view) {
    const Vector3 viewer = view ? view->Place.Position() : Vector3();
    FollowSun(world.Sun, view ? HeightOf(*view) : 0, view ? view->Focus : 0);
    const Slots slots = SlotsOf(world, viewer);
    if (_ambient && slots == _slots) return;
    filament::IndirectLight* earlier = _ambient;
    _ambient = filament::IndirectLight::Builder().irradiance(3, slots.data()).build(_engine);
    // The new light takes its place in the scene before the earlier one is destroyed.
    _scene.setIndirectLight(_ambient);
    if (earlier) _engine.destroy(earlier);
    _slots = slots;
}

void GpuLight::FollowSun(const SunLight& sun, float height, float focus) {
    const int mapSize = sun.CastsShadows ? Detail::Current().ShadowMapSize : 0;
    const LightManager::ShadowOptions shadows = ShadowsFor(mapSize, height, focus);
    // The constructor makes only a bare entity, so the first call must come through here before a
    // light can be looked up below.
    if (mapSize != _shadowMapSize) {
        _scene.remove(_sun);
        LightManager::Builder(LightManager::Type::DIRECTIONAL)
            .castShadows(mapSize > 0)
            .shadowOptions(shadows)
            .build(_engine, _sun);
        _scene.addEntity(_sun);
        _shadowMapSize = mapSize;
    }
    auto& lights = _engine.getLightManager();
    const auto light = lights.getInstance(_sun);
    // Height and focus change with the view, so the options are set even when the light wasn't
    // built anew.
    lights.setShadowOptions(light, shadows);
    lights.setDirection(light, Mirrored(sun.Rotation * Vector3::Forward));
    lights.setColor(light, Light(ColorOfTemperature(sun.Temperature)));
    lights.setIntensity(light, sun.Intensity * FullSun);
}

GpuLight::Slots GpuLight::SlotsOf(const World& world, Vector3 viewer) {
    const float3 above = Light(world.AmbientFromAbove);
    const float3 below = Light(world.AmbientFromBelow);
    const FogGrowth fog = GrowthOf(world.Fog);
    Slots slots{};
    // The sum of these two slots is the light from above and their difference that from below: 1
    // and 0.4 are stored as 0.7 and 0.3.
    slots[0] = (above + below) * 0.5f;
    slots[1] = (above - below) * 0.5f;
    slots[2] = Numbers(world.Fog.Shade).rgb;
    slots[3] = fog.Growth;

    std::vector<const Lamp*> lamps;
    for (const Lamp* lamp = world.Lamps.First(); lamp;
         lamp = world.Lamps.After(const_cast<Lamp&>(*lamp)))
        lamps.push_back(lamp);
    constexpr std::size_t MostLamps = 2;
    const std::size_t count = std::min(lamps.size(), MostLamps);
    // Only the first `count` need to be in order.
    std::partial_sort(lamps.begin(), lamps.begin() + count, lamps.end(),
                      [&](const Lamp* a, const Lamp* b) {
                          // Compares squared distance over intensity, multiplied out so that an
                          // intensity of 0 divides nothing. A lamp of 2 at 4 metres comes before
                          // one of 1 at 3 metres, since 16 × 1 < 9 × 2.
                          return (a->Position - viewer).SquaredLength() * b->Intensity <
                                 (b->Position - viewer).SquaredLength() * a->Intensity;
                      });
    // Lamps fill slots 4 and 5, then 6 and 7. Those of a missing lamp stay zero.
    for (std::size_t i = 0; i < count; ++i) {
        slots[4 + 2 * i] = Mirrored(lamps[i]->Position);
        slots[5 + 2 * i] = Light(lamps[i]->Shade) * lamps[i]->Intensity;
    }
    slots[8] = {fog.Start, world.Sun.ShadowStrength, world.StudioLamps};
    return slots;
}

}  // namespace Engine::Gpu
