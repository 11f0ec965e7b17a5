/*
 * Copies a scene's sky, fog and ambient light into the main world when enabled; of several, the
 * one enabled last wins.
 */
#include "engine/render/Surroundings.h"

#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(Surroundings);

}  // namespace

void Surroundings::OnEnabled() {
    World& world = World::Main();
    world.Sky = Sky;
    // Replaces the fog as a whole: a member not named here falls back to its default.
    world.Fog = {.Mode = FogMode,
                 .Shade = FogColor,
                 .Density = FogDensity,
                 .Start = FogStart,
                 .End = FogEnd};
    world.AmbientFromAbove = LightFromAbove;
    world.AmbientFromBelow = LightFromBelow;
    world.StudioLamps = StudioLamps;
}

}  // namespace Engine
