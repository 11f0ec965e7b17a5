#pragma once

#include "game/core/timer/Timer.h"

namespace Orvane::Timer {

/// Counts from 0 until it is stopped.
class CountupTimer : public Timer {
public:
    CountupTimer() : Timer(0) {}
    explicit CountupTimer(Engine::Owner& owner) : Timer(owner, 0) {}

    void Update(float deltaTime) override {
        if (!IsRunning()) return;
        _remainingTime += deltaTime;
        OnTimerUpdate.Raise();
    }
};

}  // namespace Orvane::Timer
