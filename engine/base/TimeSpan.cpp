/*
 * Turns seconds into a span of whole milliseconds and holds what 64 bits can't take at the ends of
 * the range.
 */
#include "engine/base/TimeSpan.h"

#include <cmath>

namespace Engine {

TimeSpan TimeSpan::FromSeconds(double seconds) {
    const double milliseconds = std::round(seconds * 1000);
    constexpr double Limit = static_cast<double>(INT64_MAX / TicksPerMillisecond);
    // NaN would pass both limit checks below and reach the cast, which is undefined for it.
    if (std::isnan(milliseconds)) return {};
    if (milliseconds >= Limit) return Never();
    if (milliseconds <= -Limit) return TimeSpan(INT64_MIN);
    return TimeSpan(static_cast<std::int64_t>(milliseconds) * TicksPerMillisecond);
}

}  // namespace Engine
