/*
 * Covers an exponential share of the remaining way each frame, and lands exactly once within
 * 0.004.
 */
#include "engine/ui/Settle.h"

#include <cmath>

#include "engine/base/Time.h"

namespace Engine {

float Settle(float from, float to, float seconds) {
    constexpr float Near = 0.004f;
    if (std::abs(to - from) < Near) return to;
    return to + (from - to) * std::exp(-Time::UnscaledFrameTime() / seconds);
}

}  // namespace Engine
