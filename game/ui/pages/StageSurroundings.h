#pragma once

#include "engine/render/Surroundings.h"

namespace Orvane {

/// The sky and the soft light of a page's own stage. Those of the menu come back with its end.
class StageSurroundings final : public Engine::Surroundings {
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Engine::Share<Engine::Material> _skyBefore;
    Engine::FogSettings _fogBefore;
    Engine::Color _lightFromAboveBefore;
    Engine::Color _lightFromBelowBefore;
    float _studioLampsBefore = 0;

    BOOST_DESCRIBE_CLASS(StageSurroundings, (Surroundings), (), (), ())
};

}  // namespace Orvane
