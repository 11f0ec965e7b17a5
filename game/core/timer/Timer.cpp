/*
 * Keeps the run state that the kinds of timer share, while their own Update changes the time.
 * Start registers the timer with the manager, which then calls it in each frame; Stop and Dispose
 * take it out again. Pause only clears the running flag, so a paused timer stays registered.
 */
#include "game/core/timer/Timer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "game/core/timer/TimerManager.h"

namespace Orvane::Timer {

float Timer::Progress() const {
    // Avoids a division by 0 for timers that count up, whose duration is 0.
    constexpr float ShortestDuration = 0.001f;
    return std::clamp(_remainingTime / std::max(_duration, ShortestDuration), 0.0f, 1.0f);
}

void Timer::Start() {
    if (_isRunning) return Engine::Log::Warning("Timer is already running. Cannot start again.");
    if (_hasOwnerEnded) return;
    TimerManager::RegisterTimer(*this);
    _isRunning = true;
    _remainingTime = _duration;
    OnTimerStart.Raise();
}

void Timer::Stop(bool tellsListeners) {
    if (!_isRunning) return;
    const Engine::Share<Timer> keeps(this);  // the manager may have been the last to hold it
    // Cleared before listeners hear of the stop, so one of them can call Start again at once.
    _isRunning = false;
    TimerManager::DeregisterTimer(*this);
    if (tellsListeners) OnTimerStop.Raise();
}

void Timer::Pause() {
    _isRunning = false;
    _isPaused = true;
}

void Timer::Resume() {
    _isRunning = true;
    _isPaused = false;
}

void Timer::Reset() {
    if (!_isRunning) return Engine::Log::Warning("Timer is not running. Cannot reset.");
    _remainingTime = _duration;
}

void Timer::Dispose() {
    OnTimerStart.RemoveAll();
    OnTimerUpdate.RemoveAll();
    OnTimerFixedUpdate.RemoveAll();
    OnTimerStop.RemoveAll();
    _isRunning = _isPaused = false;
    TimerManager::DeregisterTimer(*this);  // last: nobody else may hold it
}

Engine::Task<> Timer::AsyncWaitForCompletion(Engine::CancellationToken token) {
    // The delay takes whole milliseconds, so the rest is cut off: 0.5 seconds left gives 500.
    const auto left = static_cast<std::int64_t>(_remainingTime * 1000);
    co_await Engine::Delay(std::chrono::milliseconds(left), token);
}

void Timer::FixedUpdate() {
    if (_isRunning) OnTimerFixedUpdate.Raise();
}

void Timer::OwnerEnded() {
    _hasOwnerEnded = true;
    Dispose();
}

}  // namespace Orvane::Timer
