#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/TimeSpan.h"

namespace Engine {

/// Whose clock shows an instant.
enum class DateTimeKind { Unspecified, Utc, Local };

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

/// What a calendar and a clock show, from year 1 to 9999, in steps of 100 ns. Comparing and
/// subtracting look at the display alone: bring both sides to the same kind first.
class DateTime {
public:
    /// The first instant of year 1.
    constexpr DateTime() = default;
    /// Steps of 100 ns since the first instant of year 1; kept within the calendar.
    explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
    /// The day must exist.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static DateTime UtcNow();
    static DateTime LocalNow() { return UtcNow().ToLocal(); }

    /// Reads ISO 8601: "2026-07-01", or with a time, fractions and a zone. "Z" gives UTC, an offset
    /// the local time of that instant, and a text without zone `withoutZone`.
    static std::optional<DateTime> Parse(std::string_view text, DateTimeKind withoutZone);
    /// Reads a text that is written exactly so, in digits alone: "dd/MM/yyyy HH:mm:ss".
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern,
                                         DateTimeKind kind);
    /// ISO 8601 as short as it goes: "Z" for UTC, the offset for local time, else no zone.
    std::string ToIso() const;

    constexpr std::int64_t Ticks() const { return _ticks; }
    constexpr DateTimeKind Kind() const { return _kind; }
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    Engine::DayOfWeek DayOfWeek() const;
    TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::TicksPerDay); }
    /// Midnight at the start of the day.
    DateTime Date() const { return *this - TimeOfDay(); }

    /// The same display on another clock.
    DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }
    /// The same instant. An unspecified one counts as local.
    DateTime ToUtc() const;
    /// The same instant. An unspecified one counts as UTC.
    DateTime ToLocal() const;
    /// How far this display is ahead of UTC; nothing for UTC itself.
    TimeSpan Offset() const;

    /// The same day of another month, or that month's last day.
    DateTime AddMonths(int months) const;
    friend DateTime operator+(const DateTime& instant, TimeSpan span) {
        return DateTime((TimeSpan(instant._ticks) + span).Ticks(), instant._kind);
    }
    friend DateTime operator-(const DateTime& instant, TimeSpan span) { return instant + -span; }
    friend TimeSpan operator-(const DateTime& a, const DateTime& b) {
        return TimeSpan(a._ticks - b._ticks);
    }
    friend bool operator==(const DateTime& a, const DateTime& b) { return a._ticks == b._ticks; }
    friend auto operator<=>(const DateTime& a, const DateTime& b) { return a._ticks <=> b._ticks; }

private:
    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

}  // namespace Engine
