/*
 * Repeats a duration: each frame takes time off the cycle, and at zero the count is lowered,
 * listeners are told, and the timer stops or begins again.
 */
#include "game/core/timer/LoopingTimer.h"

namespace Orvane::Timer {

LoopingTimer& LoopingTimer::SetTimerCycleCount(int cycleCount) {
    _remainingCycles = _cycleCount = cycleCount;
    return *this;
}

void LoopingTimer::FastForward() {
    const Engine::Share<LoopingTimer> keeps(this);
    // A listener may change the count.
    for (int cycle = 0; cycle < _remainingCycles; ++cycle)
        OnCycleCompleted.Raise();
    Stop();
}

void LoopingTimer::Update(float deltaTime) {
    if (!IsRunning()) return;
    _remainingTime -= deltaTime;
    OnTimerUpdate.Raise();
    if (_remainingTime > 0) return;

    --_remainingCycles;
    OnCycleCompleted.Raise();
    // From 2 the count goes to 1, then 0, and stops; from -1 it goes to -2 and onwards, away from
    // 0.
    if (_remainingCycles == 0) return Stop();
    _remainingTime = _duration;
}

void LoopingTimer::Dispose() {
    OnCycleCompleted.RemoveAll();
    Timer::Dispose();
}

}  // namespace Orvane::Timer
