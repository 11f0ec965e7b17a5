/*
 * Formats durations for races and countdowns, and works out instants and the spans up to them.
 * Race times given as floats are first checked by IsTime and then split by TimeSpan, while
 * countdowns take their letters from the selected language. The scheduling half reads the clock
 * itself, in UTC for instants and in local time for days of the week.
 */
#include "game/core/time/TimeExtensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/assets/Localisation.h"

namespace Orvane::TimeExtensions {
namespace {

using Engine::DateTime;
using Engine::DateTimeKind;
using Engine::TimeSpan;

const TimeSpan LeastAhead = TimeSpan::FromSeconds(1);

// Races also use the largest number for "no time".
bool IsTime(float seconds) {
    // Infinity fails this too, and so does NaN, for which every such comparison is false.
    return std::abs(seconds) < std::numeric_limits<float>::max();
}

}  // namespace

std::string ToRaceTimeString(TimeSpan time) {
    if (time == TimeSpan::Never()) return "N/A";
    // Hundredths are cut, not rounded: 457 milliseconds show as 45. The sign is dropped from each
    // part.
    return fmt::format("{}:{:02}.{:02}", std::abs(time.Minutes()), std::abs(time.Seconds()),
                       std::abs(time.Milliseconds()) / 10);
}

std::string ToRaceTimeString(float seconds) {
    if (!IsTime(seconds)) return "N/A";
    const TimeSpan time = TimeSpan::FromSeconds(seconds);
    return fmt::format("{}:{:02}.{:03}", std::abs(time.Minutes()), std::abs(time.Seconds()),
                       std::abs(time.Milliseconds()));
}

std::string ToShortestRaceTimeString(float seconds) {
    if (!IsTime(seconds)) return "N/A";
    const TimeSpan time = TimeSpan::FromSeconds(seconds);
    if (time.TotalMinutes() >= 1) return ToRaceTimeString(seconds);
    return fmt::format("{}.{:03}", std::abs(time.Seconds()), std::abs(time.Milliseconds()));
}

std::string ToGapString(float seconds) {
    if (!IsTime(seconds)) return "-";
    // A gap behind and one ahead look alike: -1.234 becomes "+1.23".
    const TimeSpan gap = TimeSpan::FromSeconds(std::abs(seconds));
    // Passing the span instead of the float picks the overload with two decimals: "+1:15.30".
    if (gap.TotalMinutes() >= 1) return "+" + ToRaceTimeString(gap);
    return fmt::format("+{}.{:02}", gap.Seconds(), gap.Milliseconds() / 10);
}

std::string ToReadableString(TimeSpan span) {
    if (span == TimeSpan::Never()) return "N/A";
    const DurationUnits units = CurrentDurationUnits();
    // The smaller unit shows even at zero, and what lies below it is dropped: 2 days and 30
    // minutes give "2d 0h".
    if (span.Days() > 0)
        return fmt::format("{}{} {}{}", span.Days(), units.Day, span.Hours(), units.Hour);
    if (span.Hours() > 0)
        return fmt::format("{}{} {}{}", span.Hours(), units.Hour, span.Minutes(), units.Minute);
    return fmt::format("{}{} {}{}", span.Minutes(), units.Minute, span.Seconds(), units.Second);
}

// An instant with a kind is converted; one without is only labelled, and its clock reading stays.
DateTime GetTargetUtc(const DateTime& instant) {
    const bool hasKind = instant.Kind() != DateTimeKind::Unspecified;
    return hasKind ? instant.ToUtc() : instant.WithKind(DateTimeKind::Utc);
}

DateTime GetTargetLocal(const DateTime& instant) {
    const bool hasKind = instant.Kind() != DateTimeKind::Unspecified;
    return hasKind ? instant.ToLocal() : instant.WithKind(DateTimeKind::Local);
}

TimeSpan GetTimeSpanFromDateTime(const DateTime& instant) {
    // An instant that has passed gives one second, not a negative span.
    return std::max(GetTargetUtc(instant) - DateTime::UtcNow(), LeastAhead);
}

DateTime GetDateTimeFromTimeSpan(TimeSpan span) {
    return DateTime::UtcNow() + (span > TimeSpan() ? span : LeastAhead);
}

TimeSpan TimeUntilNext(Engine::DayOfWeek day) {
    const DateTime now = DateTime::LocalNow();
    // Adding 7 keeps the remainder from going negative: from day 5 to day 1 it is (1 - 5 + 7) % 7
    // = 3. At 18:00 that leaves 2 days and 6 hours, as the count runs to midnight.
    const int days = (static_cast<int>(day) - static_cast<int>(now.DayOfWeek()) + 7) % 7;
    return days == 0 ? TimeSpan() : now.Date() + TimeSpan::FromDays(days) - now;
}

TimeSpan TimeUntilNext(const std::vector<Engine::DayOfWeek>& days) {
    // The largest span gives way to whatever day comes, and remains for an empty list.
    TimeSpan soonest = TimeSpan::Never();
    for (const Engine::DayOfWeek day : days)
        soonest = std::min(soonest, TimeUntilNext(day));
    return soonest;
}

bool IsWithinOrAt24h(Engine::DayOfWeek day) {
    // Holds for today, which gives zero, and for tomorrow, whose start is at most 24 hours off.
    return TimeUntilNext(day) <= TimeSpan::FromDays(1);
}

Engine::Culture CurrentCulture() {
    // With no language selected, the default culture supplies the units.
    const Engine::Locale* locale = Engine::Localisation::Selected();
    return locale ? Engine::Culture::Of(locale->Code) : Engine::Culture();
}

DurationUnits CurrentDurationUnits() {
    const Engine::Culture culture = CurrentCulture();
    return {.Code = culture.Language,
            .Day = culture.Day,
            .Hour = culture.Hour,
            .Minute = culture.Minute,
            .Second = culture.Second,
            .LongMinute = culture.LongMinute};
}

}  // namespace Orvane::TimeExtensions
