#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"

namespace Orvane::Race::UI {

/// Draws the eye to a tyre's letter: once when its wear gets another colour, and on and on once
/// the tyre is worn out.
class RaceTireUIAnimation final : public Engine::Component {
public:
    void TriggerPalierTransition(Engine::Color newColor);
    void TriggerPulseAnimation();
    void StopPulseAnimation();

private:
    Engine::Ref<Engine::Label> _tireLetter;
    Engine::Ref<Engine::CanvasGroup> _tireLetterCanvasGroup;
    float _animationDuration = 0.4f;  // s
    float _maxScale = 1.25f;
    float _shakeMagnitude = 8;
    float _pulseMinAlpha = 0.1f;
    float _pulseDuration = 0.3f;  // s, of half a pulse

    Engine::Tween _growth;
    Engine::Tween _shake;
    Engine::Tween _tint;
    Engine::Tween _pulse;

    BOOST_DESCRIBE_CLASS(RaceTireUIAnimation, (Component),
                         (TriggerPalierTransition, TriggerPulseAnimation, StopPulseAnimation), (),
                         (_tireLetter, _tireLetterCanvasGroup, _animationDuration, _maxScale,
                          _shakeMagnitude, _pulseMinAlpha, _pulseDuration))
};

}  // namespace Orvane::Race::UI
