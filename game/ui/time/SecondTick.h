#pragma once

#include "engine/base/Time.h"

namespace Orvane {

/// Due once a second of real time, for what counts down on a screen.
class SecondTick {
public:
    bool IsDue() {
        const double now = Engine::Time::RealTime();
        if (now < _next) return false;
        _next = now + 1;
        return true;
    }

private:
    double _next = 0;
};

}  // namespace Orvane
