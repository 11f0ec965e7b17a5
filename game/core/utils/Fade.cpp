#include "game/core/utils/Fade.h"

namespace Orvane::Utils {

using Engine::Share;

Fade::Fade(Engine::CanvasGroup& canvasGroup, float duration, bool fadeOut)
    : _timer(Engine::MakeShare<Timer::CountdownTimer>(duration)),
      _canvasGroup(&canvasGroup),
      _fadeOut(fadeOut) {
    _timer->OnTimerUpdate.Add([this] { ApplyFade(); });
    _timer->OnTimerStop.Add([this] { Stop(); });
}

void Fade::Start() {
    if (!_timer) return;
    _running = Share<Fade>(this);
    _timer->Start();
}

void Fade::Dispose() {
    const Share<Fade> last = std::exchange(_running, nullptr);
    OnFadeCompleted.RemoveAll();
    if (_timer) _timer->Dispose();
    _timer = nullptr;
}

void Fade::ApplyFade() {
    if (_canvasGroup)
        _canvasGroup->Opacity = _fadeOut ? _timer->Progress() : 1 - _timer->Progress();
}

void Fade::Stop() {
    const Share<Fade> last = std::exchange(_running, nullptr);
    OnFadeCompleted.Raise();
}

}  // namespace Orvane::Utils
