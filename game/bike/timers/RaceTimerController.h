#pragma once

#include <vector>

#include "engine/base/Share.h"
#include "game/bike/timers/RaceTimerData.h"

namespace Orvane::Race {

/// Moves the riders' clocks. They run as fast as the real circuit is longer than the one that is
/// ridden.
class RaceTimerController {
public:
    /// Seconds since the clocks were last set to 0.
    float GeneralTimer() const { return _general; }

    /// `trackLength` is that of the real circuit, in m.
    void StartTimer(float trackLength);
    void StopTimer() { _isRunning = false; }
    /// Seconds on the clocks in so many of the game.
    float OnClocks(float seconds) const { return _trackSizeFactor * seconds; }
    /// In each physics step.
    void UpdateTimers(float delta);

    /// It starts with the first lap.
    void RegisterTimer(const Engine::Share<RaceTimerData>& timer);
    void UnregisterTimer(const Engine::Share<RaceTimerData>& timer);
    void ResetAndStartAllTimers();

private:
    float _general = 0;
    std::vector<Engine::Share<RaceTimerData>> _riders;
    bool _isRunning = false;
    float _trackSizeFactor = 1;
};

}  // namespace Orvane::Race
