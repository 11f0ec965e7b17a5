#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// Draws the eye to its object: it grows and shrinks back once.
class RectPulse final : public Engine::Component {
public:
    /// Does nothing while it pulses.
    void Pulse();
    void OnCreated() override { _originalScale = GetObject().LocalScale(); }

private:
    float _scaleMultiplier = 1.25f;
    float _duration = 0.15f;  // seconds each way
    Engine::Vector3 _originalScale;
    Engine::Tween _pulse;

    BOOST_DESCRIBE_CLASS(RectPulse, (Component), (Pulse), (), (_scaleMultiplier, _duration))
};

}  // namespace Orvane
