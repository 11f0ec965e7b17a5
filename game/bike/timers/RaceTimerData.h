#pragma once

#include <optional>
#include <vector>

#include "engine/base/Counted.h"

namespace Orvane::Race {

/// One rider's lap times, in seconds of the real circuit. The running lap stands last.
class RaceTimerData : public Engine::Counted {
public:
    /// Back to the begin of the first lap.
    void InitTimer();
    void UpdateTimer(float seconds);
    void ActiveTimer() { _isTimerActive = true; }
    void StopTimer() { _isTimerActive = false; }
    /// At the end of a lap. If there is another one, it has begun so many seconds ago.
    void StoreAndResetTimer(float ago = 0);
    /// For a rider whose race is cut short. He keeps the laps that he has completed, and the others
    /// get equal shares of what is left of that time. None of these is ever his best.
    void ForceFinish(float forcedTotalTime, int totalLaps);

    int CurrentLap() const { return _lapIndex + 1; }
    void SetCurrentLap(int lap) { _lapIndex = lap - 1; }
    const std::vector<float>& LapTimers() const { return _lapTimers; }

    // -1 while there is no such lap. Only completed ones can be the best.
    float CurrentLapTime() const;
    float BestTimer() const;
    int BestTimerIndex() const;
    float PenultimateLapTime() const;
    float TotalTime() const;

private:
    int CompletedLaps() const;

    std::vector<float> _lapTimers;
    int _lapIndex = 0;
    float _headStart = 0;                  // of the running lap, not yet counted
    std::optional<int> _lapsBeforeTheEnd;  // that were ridden, of a race that was cut short
    bool _isTimerActive = false;
};

}  // namespace Orvane::Race
