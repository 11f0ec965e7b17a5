/*
 * Lends the main world another sky, fog, ambient light and lamps while it is enabled, and puts the
 * earlier ones back afterwards.
 */
#include "game/ui/pages/StageSurroundings.h"

#include "engine/scene/Register.h"

namespace Orvane {

using Engine::World;

REGISTER_COMPONENT(StageSurroundings);

void StageSurroundings::OnEnabled() {
    const World& world = World::Main();
    _skyBefore = world.Sky;
    _fogBefore = world.Fog;
    _lightFromAboveBefore = world.AmbientFromAbove;
    _lightFromBelowBefore = world.AmbientFromBelow;
    _studioLampsBefore = world.StudioLamps;
    // The base comes last, so that nothing it writes to the world can end up in the saved values.
    Surroundings::OnEnabled();
}

void StageSurroundings::OnDisabled() {
    World& world = World::Main();
    // Another scene may have come meanwhile, with surroundings of its own.
    if (world.AmbientFromAbove != LightFromAbove || world.Fog.Shade != FogColor) return;
    // Reached only if the upper light and the fog colour both still match this component's own.
    world.Sky = _skyBefore;
    world.Fog = _fogBefore;
    world.AmbientFromAbove = _lightFromAboveBefore;
    world.AmbientFromBelow = _lightFromBelowBefore;
    world.StudioLamps = _studioLampsBefore;
}

}  // namespace Orvane
