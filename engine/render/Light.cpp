/*
 * Copies a light's settings into the world before each drawing. The world holds one sun, so of
 * several the last to prepare wins, while each lamp is linked into a list.
 */
#include "engine/render/Light.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(Light);

}  // namespace

void Light::OnEnabled() {
    Join();
}

void Light::OnDisabled() {
    Leave();
    _lamp.Unlink();
    // The sun is a value in the world, not a link, so it is put out instead; another enabled sun
    // writes itself back at its next Prepare.
    if (Kind == LightKind::Sun) World::Main().Sun.Intensity = 0;
}

void Light::Prepare() {
    if (Kind == LightKind::Sun) {
        World::Main().Sun = {.Rotation = GetObject().Rotation(),
                             .Temperature = Temperature,
                             .Intensity = Intensity,
                             .ShadowStrength = ShadowStrength,
                             .CastsShadows = CastsShadows};
        return;
    }
    if (!_lamp.IsLinked()) World::Main().Lamps.Add(_lamp);
    _lamp.Position = GetObject().Position();
    _lamp.Shade = Color;
    _lamp.Intensity = Intensity;
}

}  // namespace Engine
