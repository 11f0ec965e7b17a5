/*
 * Ties a group's opacity to a countdown's progress and passes the timer's stop on as its own
 * signal.
 */
#include "game/core/utils/Fade.h"

namespace Orvane::Utils {

Fade::Fade(Engine::CanvasGroup& canvasGroup, float duration, bool fadeOut)
    : CountdownTimer(duration), _canvasGroup(&canvasGroup), _fadeOut(fadeOut) {
    OnTimerUpdate.Add([this] { ApplyFade(); });
    OnTimerStop.Add([this] { OnFadeCompleted.Raise(); });
}

void Fade::Dispose() {
    OnFadeCompleted.RemoveAll();
    CountdownTimer::Dispose();
}

void Fade::ApplyFade() {
    // Progress falls from 1 to 0: with a quarter of the time left, a fade out shows 0.25 and a
    // fade in 0.75.
    if (_canvasGroup) _canvasGroup->Opacity = _fadeOut ? Progress() : 1 - Progress();
}

}  // namespace Orvane::Utils
