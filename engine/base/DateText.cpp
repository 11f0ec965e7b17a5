/*
 * Writes a date by walking its pattern in runs of one repeated character. DateText finds each run
 * and Part turns it into text, with names taken from the culture. Runs of 'F' stay in DateText
 * because they may have to take back a point that is already written.
 */
#include "engine/base/DateText.h"

#include <fmt/format.h>

#include <cstdlib>

#include "engine/base/DateTime.h"

namespace Engine {
namespace {

// Drops one word per step: index 1 of "Sun Mon Tue" gives "Mon". On the last name find returns
// npos, and npos + 1 wraps to 0, so nothing more is removed.
std::string_view Nth(std::string_view names, int index) {
    while (index-- > 0)
        names.remove_prefix(names.find(' ') + 1);
    return names.substr(0, names.find(' '));
}

std::string Zone(const DateTime& when) {
    if (when.Kind() == DateTimeKind::Unspecified) return "";
    if (when.Kind() == DateTimeKind::Utc) return "Z";
    const TimeSpan offset = when.Offset();
    // The sign comes from the whole span, because the hours of an offset of minus 30 minutes are 0
    // and show none.
    return fmt::format("{}{:02}:{:02}", offset < TimeSpan() ? '-' : '+', std::abs(offset.Hours()),
                       std::abs(offset.Minutes()));
}

// The first digits of the second's fraction.
std::string Fraction(const DateTime& when, std::size_t digits) {
    // Padded to seven digits, as a tick is 100 ns: 5 ms are 50000 ticks, "0050000", and three
    // digits of that are "005". The rest is cut, not rounded.
    return fmt::format("{:07}", when.Ticks() % TimeSpan::TicksPerSecond).substr(0, digits);
}

std::string Part(const DateTime& when, char letter, std::size_t length, const Culture& culture) {
    const auto number = [&](int value) { return fmt::format("{:0{}}", value, length > 1 ? 2 : 1); };
    switch (letter) {
        case 'd':
            if (length == 3) return std::string(Nth(culture.ShortDays, int(when.DayOfWeek())));
            if (length > 3) return std::string(Nth(culture.Days, int(when.DayOfWeek())));
            return number(when.Day());
        case 'M':
            if (length == 3) return std::string(Nth(culture.ShortMonths, when.Month() - 1));
            if (length > 3) return std::string(Nth(culture.Months, when.Month() - 1));
            return number(when.Month());
        case 'y':
            return length > 2 ? fmt::format("{:04}", when.Year()) : number(when.Year() % 100);
        case 'H':
            return number(when.Hour());
        case 'h':
            // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
            return number((when.Hour() + 11) % 12 + 1);
        case 'm':
            return number(when.Minute());
        case 's':
            return number(when.Second());
        case 't':
            return when.Hour() < 12 ? "AM" : "PM";
        case 'f':
            return Fraction(when, length);
        case 'K':
            return Zone(when);
        default:
            // Separators and letters without a meaning come out as they stand, as often as they
            // were repeated.
            return std::string(length, letter);
    }
}

}  // namespace

std::string DateText(const DateTime& when, std::string_view pattern, const Culture& culture) {
    if (pattern == "o") pattern = "yyyy-MM-ddTHH:mm:ss.fffffffK";
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern[0];
        // For the last run the search returns npos, and min cuts that to what is left.
        const std::size_t length = std::min(pattern.find_first_not_of(letter), pattern.size());
        if (letter == 'F') {
            std::string digits = Fraction(when, length);
            // "2500000" becomes "25". For zeros alone npos + 1 is 0, so everything is erased.
            digits.erase(digits.find_last_not_of('0') + 1);
            if (digits.empty() && text.ends_with('.')) text.pop_back();
            text += digits;
        } else {
            text += Part(when, letter, length, culture);
        }
        pattern.remove_prefix(length);
    }
    return text;
}

}  // namespace Engine
