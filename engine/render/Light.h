#pragma once

#include <boost/describe/enum.hpp>

#include "engine/render/DrawnPart.h"
#include "engine/render/World.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class LightKind { Sun, Lamp };
BOOST_DESCRIBE_ENUM(LightKind, Sun, Lamp)

/// The sun, which shines along its object's forward direction, or a small lamp where its object
/// stands.
class Light : public Component, public DrawnPart {
public:
    LightKind Kind = LightKind::Sun;
    Engine::Color Color;       // of a lamp
    float Temperature = 5000;  // kelvin, of the sun
    float Intensity =
        1;  // 1 is a clear late afternoon; a lamp's: how light a white wall a metre away gets
    float ShadowStrength = 0.85f;
    bool CastsShadows = true;

    void OnEnabled() override;
    void OnDisabled() override;
    void Prepare() override;

private:
    Lamp _lamp;

    BOOST_DESCRIBE_CLASS(Light, (Component),
                         (Kind, Color, Temperature, Intensity, ShadowStrength, CastsShadows), (),
                         ())
};

}  // namespace Engine
