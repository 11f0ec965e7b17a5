#pragma once

#include "engine/base/Share.h"
#include "engine/scene/Component.h"
#include "game/race/timers/RaceTimerData.h"

namespace Orvane::Race {

/// Moves the riders' clocks. They run as fast as the real circuit is longer than the one that is
/// ridden.
class RaceTimerController : public Engine::Component {
public:
    /// Seconds of all races since the program's start.
    static float GeneralTimer() { return _generalTimer; }

    /// `trackLength` is that of the real circuit, in m.
    void StartTimer(float trackLength);
    void StopTimer() { _started = false; }
    void UpdateTimers(float delta);
    float TrackSizeFactor() const { return _trackSizeFactor; }

    /// It starts with the first lap.
    static void RegisterTimer(const Engine::Share<RaceTimerData>& timer);
    static void UnregisterTimer(const Engine::Share<RaceTimerData>& timer);
    static void ResetAndStartAllTimers();

    void OnFrame() override;

private:
    static inline float _generalTimer = 0;
    static inline std::vector<Engine::Share<RaceTimerData>> _vehicleTimers;

    bool _started = false;
    float _trackSizeFactor = 1;

    BOOST_DESCRIBE_CLASS(RaceTimerController, (Component), (StopTimer, ResetAndStartAllTimers), (),
                         ())
};

}  // namespace Orvane::Race
