#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Beside the race's RaceCameraController: while the followed rider attacks, the picture's edges
/// glow, and the AttackLens of each camera below answers.
class AttackView : public Engine::Component {
public:
    /// From 0 to 1.
    float Strength() const { return _strength; }

    void OnFrame() override;
    void OnDisabled() override;

private:
    float _riseSeconds = 0.25f;
    Engine::Color _edges{0.85f, 0.05f, 0.02f, 0.45f};

    float _strength = 0;

    BOOST_DESCRIBE_CLASS(AttackView, (Component), (), (), (_riseSeconds, _edges))
};

}  // namespace Orvane::Race
