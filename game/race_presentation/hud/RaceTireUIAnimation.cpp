/*
 * Moves a tyre's letter in two independent ways: a short transition that grows, shakes and tints
 * it, and an endless pulse of its opacity. The tweens are kept as members, so that a new
 * transition can end the old one and the pulse can be stopped.
 */
#include "game/race_presentation/hud/RaceTireUIAnimation.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

using Engine::Ease;
using Engine::Repeat;

REGISTER_COMPONENT(RaceTireUIAnimation);

void RaceTireUIAnimation::TriggerPalierTransition(Engine::Color newColor) {
    for (const Engine::Tween* running : {&_growth, &_shake, &_tint})
        running->CompleteQuietly();
    Engine::Object& letter = _tireLetter->GetObject();
    // The growth has to start from the plain size, wherever the last one ended.
    letter.SetLocalScale({1, 1, 1});
    // Half the duration for each of two rounds: 0.2 s up and 0.2 s back make 0.4 s, as long as the
    // shake.
    _growth = Engine::Tweens::ScaleTo(
        letter, _maxScale, _animationDuration / 2,
        {.Ease = Ease::OutSine, .Rounds = 2, .Repeat = Repeat::BackAndForth});
    constexpr float JumpsPerSecond = 20;
    _shake = Engine::Tweens::ShakePosition(letter, {_shakeMagnitude, _shakeMagnitude, 0},
                                           _animationDuration, JumpsPerSecond);
    _tint = Engine::Tweens::Change(*_tireLetter, Engine::Color{1, 1, 1, 1}, newColor,
                                   _animationDuration,
                                   [this](Engine::Color color) { _tireLetter->Color = color; });
}

void RaceTireUIAnimation::TriggerPulseAnimation() {
    if (_pulse.IsRunning()) return;
    _pulse =
        Engine::Tweens::FadeTo(_tireLetterCanvasGroup->GetObject(), _pulseMinAlpha, _pulseDuration,
                               {.Ease = Ease::InOutSine,
                                .Rounds = Engine::TweenOptions::Endless,
                                .Repeat = Repeat::BackAndForth});
}

void RaceTireUIAnimation::StopPulseAnimation() {
    // A pulse can be stopped at any opacity, so the full one is put back by hand.
    _pulse.Stop();
    _tireLetterCanvasGroup->Opacity = 1;
}

}  // namespace Orvane::Race::UI
