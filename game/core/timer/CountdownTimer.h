#pragma once

#include "game/core/timer/Timer.h"

namespace Orvane::Timer {

/// Stops by itself once its duration has passed.
class CountdownTimer : public Timer {
public:
    explicit CountdownTimer(float duration) : Timer(duration) {}
    CountdownTimer(Engine::Owner& owner, float duration) : Timer(owner, duration) {}

    void Update(float deltaTime) override {
        if (!IsRunning()) return;
        _remainingTime -= deltaTime;
        OnTimerUpdate.Raise();
        if (_remainingTime <= 0) Stop();
    }
};

}  // namespace Orvane::Timer
