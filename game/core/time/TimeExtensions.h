#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Culture.h"
#include "engine/base/DateTime.h"

// Durations and instants as the game shows and schedules them.
namespace Orvane::TimeExtensions {

/// "1:23.45"; "N/A" for the largest span.
std::string ToRaceTimeString(Engine::TimeSpan time);
/// "1:23.457"; "N/A" for what is no number.
std::string ToRaceTimeString(float seconds);
/// The same, without minutes where there are none: "9.500".
std::string ToShortestRaceTimeString(float seconds);
/// "+1.23", "+1:15.30"; "-" for what is no number.
std::string ToGapString(float seconds);
/// The two largest units, in the letters of the selected language: "2d 5h", "5h 30m", "0m 45s".
std::string ToReadableString(Engine::TimeSpan span);

/// An instant without a kind counts as being of the wanted one.
Engine::DateTime GetTargetUtc(const Engine::DateTime& instant);
Engine::DateTime GetTargetLocal(const Engine::DateTime& instant);
/// From now to the instant, and back; never less than a second ahead.
Engine::TimeSpan GetTimeSpanFromDateTime(const Engine::DateTime& instant);
Engine::DateTime GetDateTimeFromTimeSpan(Engine::TimeSpan span);

/// To the start of the next such day in local time; nothing when that is today.
Engine::TimeSpan TimeUntilNext(Engine::DayOfWeek day);
/// The soonest of them; never for none.
Engine::TimeSpan TimeUntilNext(const std::vector<Engine::DayOfWeek>& days);
bool IsWithinOrAt24h(Engine::DayOfWeek day);

struct DurationUnits {
    std::string_view Code;  // of the language
    std::string_view Day;
    std::string_view Hour;
    std::string_view Minute;
    std::string_view Second;
    std::string_view LongMinute;  // for texts with room
};
/// Of the selected language, and those that go with it.
Engine::Culture CurrentCulture();
DurationUnits CurrentDurationUnits();

}  // namespace Orvane::TimeExtensions
