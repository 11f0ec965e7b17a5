#pragma once

#include "engine/base/Share.h"
#include "engine/scene/Component.h"
#include "game/core/service/ForOneGame.h"
#include "game/race/timers/RaceTimerData.h"

namespace Orvane::Race {

/// Moves the riders' clocks. They run as fast as the real circuit is longer than the one that is
/// ridden.
class RaceTimerController : public Engine::Component {
public:
    /// Seconds since the clocks were last set to 0.
    static float GeneralTimer() { return _clocks->General; }

    /// `trackLength` is that of the real circuit, in m.
    void StartTimer(float trackLength);
    void StopTimer() { _started = false; }
    void UpdateTimers(float delta);

    /// It starts with the first lap.
    static void RegisterTimer(const Engine::Share<RaceTimerData>& timer);
    static void UnregisterTimer(const Engine::Share<RaceTimerData>& timer);
    static void ResetAndStartAllTimers();

    void OnFrame() override;

private:
    struct Clocks {
        float General = 0;
        std::vector<Engine::Share<RaceTimerData>> Vehicles;
    };
    static inline const ForOneGame<Clocks> _clocks;

    bool _started = false;
    float _trackSizeFactor = 1;

    BOOST_DESCRIBE_CLASS(RaceTimerController, (Component), (StopTimer, ResetAndStartAllTimers), (),
                         ())
};

}  // namespace Orvane::Race
