#pragma once

#include "game/core/timer/Timer.h"

namespace Orvane::Timer {

/// Advances all running timers once a frame, before the components have their turn, and holds them
/// in memory meanwhile.
class TimerManager {
public:
    static void RegisterTimer(Timer& timer);
    static void DeregisterTimer(const Timer& timer);
    /// Tells nobody.
    static void ClearAllTimers();
    static std::size_t Count();

    /// Those that start in this walk wait for the next one. What a listener throws is logged, and
    /// the other timers go on.
    static void Update();
    static void FixedUpdate();
};

}  // namespace Orvane::Timer
