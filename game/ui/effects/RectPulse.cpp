/*
 * Scales the object up and back in two rounds of one tween, starting from the scale it had when
 * created, so pulses can't add up.
 */
#include "game/ui/effects/RectPulse.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(RectPulse);

}  // namespace

void RectPulse::Pulse() {
    if (_pulse.IsRunning()) return;
    GetObject().SetLocalScale(_originalScale);
    // The ease is slow at both ends: 0.25 gives about 0.16 and 0.5 stays 0.5.
    _pulse = Engine::Tweens::ScaleTo(GetObject(), _originalScale * _scaleMultiplier, _duration,
                                     {.Ease = [](float t) { return t * t * (3 - 2 * t); },
                                      .Rounds = 2,
                                      .Repeat = Engine::Repeat::BackAndForth,
                                      .Owner = this});
}

}  // namespace Orvane
