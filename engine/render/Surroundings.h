#pragma once

#include "engine/render/World.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The sky, fog and soft light that a scene begins with. What the game changes later it sets in
/// World::Main().
class Surroundings : public Component {
public:
    Share<Material> Sky;
    Engine::FogMode FogMode = Engine::FogMode::None;
    Color FogColor{0.80f, 0.80f, 0.80f, 1};
    float FogDensity = 0.002f;
    float FogStart = 0;
    float FogEnd = 600;
    Color LightFromAbove{0.52f, 0.58f, 0.68f, 1};
    Color LightFromBelow{0.40f, 0.36f, 0.34f, 1};

    float StudioLamps = 0;  // that paint, metal and glass mirror: see World

    void OnEnabled() override;

private:
    BOOST_DESCRIBE_CLASS(Surroundings, (Component),
                         (Sky, FogMode, FogColor, FogDensity, FogStart, FogEnd, LightFromAbove,
                          LightFromBelow, StudioLamps),
                         (), ())
};

}  // namespace Engine
