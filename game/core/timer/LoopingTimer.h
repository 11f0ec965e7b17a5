#pragma once

#include "game/core/timer/Timer.h"

namespace Orvane::Timer {

/// Runs its duration so many times, or until it is stopped when the count is 0 or less. What a
/// frame takes too long is not made up for in the next cycle.
class LoopingTimer : public Timer {
public:
    LoopingTimer(float loopDuration, int loopCount)
        : Timer(loopDuration), _remainingCycles(loopCount), _cycleCount(loopCount) {}
    LoopingTimer(Engine::Owner& owner, float loopDuration, int loopCount)
        : Timer(owner, loopDuration), _remainingCycles(loopCount), _cycleCount(loopCount) {}

    int RemainingCycles() const { return _remainingCycles; }
    void ResetCycles() { _remainingCycles = _cycleCount; }
    LoopingTimer& SetTimerCycleCount(int cycleCount);
    /// Reports each remaining cycle at once, then stops.
    void FastForward();

    /// The count of remaining cycles is already lowered then.
    Engine::Signal<> OnCycleCompleted;

    void Update(float deltaTime) override;
    void Dispose() override;

private:
    int _remainingCycles;
    int _cycleCount;
};

}  // namespace Orvane::Timer
