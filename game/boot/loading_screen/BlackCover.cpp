/*
 * Covers and uncovers the screen in black, by a plain fade or an animation, with a timer that
 * clears a cover left for too long. Begin has to come first, for it supplies the parts and the
 * timers; without them a change only alters the state.
 */
#include "game/boot/loading_screen/BlackCover.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Orvane {

using namespace Engine;
using Timer::CountdownTimer;

void BlackCover::Begin(Owner& owner, const Parts& parts) {
    // The timers of an earlier scene would otherwise go on changing the cover.
    End();
    _parts = parts;
    _isBlack = false;
    _fadeTimer = MakeShare<CountdownTimer>(owner, parts.FadeDuration);
    _fadeTimer->OnTimerUpdate.Add(owner, [this] { UpdateFade(); });
    _fadeTimer->OnTimerStop.Add(owner, [this] { FadeFinished.Raise(); });
    _timeOutTimer = MakeShare<CountdownTimer>(owner, parts.TimeOut);
    _timeOutTimer->OnTimerStop.Add(owner, [this] { OnTimeOut(); });
}

void BlackCover::End() {
    for (Share<CountdownTimer>* timer : {&_fadeTimer, &_timeOutTimer})
        if (const auto ended = std::exchange(*timer, nullptr)) ended->Dispose();
}

Task<> BlackCover::Change(bool isBlack, BlackScreenType type, CancellationToken token) {
    if (isBlack == _isBlack) co_return;
    if (_isBlack && type != _type) {
        Log::Warning(
            "[LOADING SCREEN] FadeToBlack called with different black screen type while already "
            "faded to black. Ignoring call.");
        co_return;
    }
    _isBlack = isBlack;
    _type = type;
    if (_timeOutTimer) isBlack ? _timeOutTimer->Start() : _timeOutTimer->Stop(false);

    const Semaphore::Slot slot = co_await _oneAtATime.Enter(token);
    if (type == BlackScreenType::FADE) {
        // The slot is freed once the fade has started, while an animation holds it to its end.
        // FadeFinished tells when a fade is over.
        StartFade(isBlack);
    } else if (_parts.Animated) {
        _parts.Animated->AnimationName = isBlack ? "SHOW" : "HIDE";
        co_await _parts.Animated->ExecuteAsync(token, true);
    }
}

void BlackCover::StartFade(bool isBlack) {
    if (!_parts.Plain || !_fadeTimer) return;
    // Starts from the present opacity, so a fade that is turned round halfway doesn't jump.
    _fadeFrom = _parts.Plain->Opacity;
    _fadeTo = isBlack ? 1.0f : 0.0f;
    _fadeTimer->Start();
}

void BlackCover::UpdateFade() {
    if (!_parts.Plain) return;
    // Progress runs down from 1: at 0.25, a fade from 1 to 0 has passed 0.75 and leaves an opacity
    // of 0.25.
    const float passed = std::clamp(1 - _fadeTimer->Progress(), 0.0f, 1.0f);
    _parts.Plain->Opacity = _fadeFrom + (_fadeTo - _fadeFrom) * passed;
    _parts.Plain->BlocksTouches = _parts.Plain->Opacity == 1;  // what is still seen may be tapped
}

void BlackCover::OnTimeOut() {
    if (!_isBlack) return;
    Log::Error(
        "[LOADING SCREEN] Loading screen has been on black screen for too long. Something is wrong "
        "with the loading process.");
    Clear().Forget("the black cover");
}

}  // namespace Orvane
