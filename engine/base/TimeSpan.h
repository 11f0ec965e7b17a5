#pragma once

#include <compare>
#include <cstdint>

namespace Engine {

/// A length of time in steps of 100 ns; it may be negative. Sums stop at the largest and smallest
/// span, so "never" stays never.
class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}

    /// Stands for "never" and "unknown".
    static constexpr TimeSpan Never() { return TimeSpan(INT64_MAX); }
    /// All of these round to the nearest millisecond, halves away from zero. Infinity is never.
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr std::int64_t Ticks() const { return _ticks; }
    // The parts, as on a display: each is cut, not rounded, and has the sign of the whole.
    constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const {
        return static_cast<int>(_ticks / TicksPerMillisecond % 1000);
    }
    // The whole, in one unit.
    constexpr double TotalDays() const { return In(TicksPerDay); }
    constexpr double TotalHours() const { return In(TicksPerHour); }
    constexpr double TotalMinutes() const { return In(TicksPerMinute); }
    constexpr double TotalSeconds() const { return In(TicksPerSecond); }
    constexpr double TotalMilliseconds() const { return In(TicksPerMillisecond); }

    constexpr TimeSpan operator-() const {
        return TimeSpan(_ticks == INT64_MIN ? INT64_MAX : -_ticks);
    }
    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) {
        std::int64_t sum = 0;
        if (!__builtin_add_overflow(a._ticks, b._ticks, &sum)) return TimeSpan(sum);
        return TimeSpan(a._ticks > 0 ? INT64_MAX : INT64_MIN);
    }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return a + -b; }
    friend constexpr auto operator<=>(TimeSpan a, TimeSpan b) = default;

private:
    constexpr double In(std::int64_t unit) const {
        return static_cast<double>(_ticks) / static_cast<double>(unit);
    }

    std::int64_t _ticks = 0;
};

}  // namespace Engine
