/*
 * Keeps one countdown for a component. StartTimer silently replaces the old one, connects the
 * listeners, starts the new one and hands it to the watcher. Pausing and ending act on that same
 * timer and do nothing where there is none.
 */
#include "game/ui/time/TimedComponent.h"

namespace Orvane {

void TimedComponent::StartTimer(std::function<void()> onComplete) {
    StopTimer();
    _boundedTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, Duration);
    // An empty function would throw when it is called.
    if (onComplete) _boundedTimer->OnTimerStop.Add(std::move(onComplete));
    _boundedTimer->OnTimerStop.Add(*this, [this] { OnFinished.Raise(); });
    _boundedTimer->OnTimerUpdate.Add(*this, [this] { OnUpdate(); });
    _boundedTimer->Start();
    if (_watcher) _watcher->BindToTimer(_boundedTimer);
}

void TimedComponent::SetPaused(bool isPaused) {
    if (!_boundedTimer || _boundedTimer->IsPaused() == isPaused) return;
    isPaused ? _boundedTimer->Pause() : _boundedTimer->Resume();
}

void TimedComponent::StopBoundedTimer(bool fireEvent) {
    // Whoever hears of the end may start the next countdown.
    const auto timer = std::exchange(_boundedTimer, nullptr);
    if (!timer) return;
    if (_watcher && timer->IsRunning() && !fireEvent) _watcher->UnbindFromTimer();
    // The local share keeps this timer alive even if a listener starts another.
    timer->Stop(fireEvent);
    timer->Dispose();
}

}  // namespace Orvane
