#pragma once

#include "engine/assets/DataReference.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Orvane {

/// Now and then a light runs over all that is made of a material.
class MaterialShine final : public Engine::Component {
public:
    void OnFrame() override;
    void OnDisabled() override;

    /// How far the light is on its way; 0 while there is none.
    static float ShineAt(double time, float every, float seconds);

private:
    Engine::Share<Engine::Material> _material;
    float _every = 4;        // s
    float _seconds = 0.75f;  // that it needs

    BOOST_DESCRIBE_CLASS(MaterialShine, (Component), (), (), (_material, _every, _seconds))
};

}  // namespace Orvane
