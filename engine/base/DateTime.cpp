/*
 * Keeps an instant as a count of 100 ns ticks from year 1 plus a kind, and derives the calendar
 * fields from it on demand. Arithmetic moves the ticks and keeps the kind, so a conversion first
 * shifts by the offset and then changes the label. Reading ISO text strips the zone and the
 * fraction, leaves the rest to the Parse with a pattern, and then puts both back. Local offsets
 * come from the system's time zone.
 */
#include "engine/base/DateTime.h"

#include <time.h>

#include <algorithm>
#include <cassert>
#include <charconv>
#include <chrono>

#include "engine/base/Characters.h"
#include "engine/base/DateText.h"
#include "engine/base/Time.h"

namespace Engine {
namespace {

using std::chrono::day;
using std::chrono::days;
using std::chrono::month;
using std::chrono::sys_days;
using std::chrono::year;
using std::chrono::year_month_day;

constexpr sys_days FirstDay = year{1} / month{1} / day{1};
constexpr sys_days LastDay = year{9999} / month{12} / day{31};
// The last tick of the last day: the day itself is counted in, then one tick taken off.
constexpr std::int64_t MaxTicks = ((LastDay - FirstDay).count() + 1) * TimeSpan::TicksPerDay - 1;
// A default sys_days is 1970-01-01, so this is 719162 days, or 62135596800 seconds.
constexpr std::int64_t UnixEpochSeconds = (sys_days{} - FirstDay).count() * 86400LL;

std::int64_t TicksOf(const year_month_day& date) {
    return (sys_days{date} - FirstDay).count() * TimeSpan::TicksPerDay;
}

year_month_day DateOf(std::int64_t ticks) {
    return FirstDay + days{ticks / TimeSpan::TicksPerDay};
}

// How far the machine's local time is ahead of UTC at an instant of UTC.
TimeSpan LocalOffset(std::int64_t utcTicks) {
    const time_t seconds = utcTicks / TimeSpan::TicksPerSecond - UnixEpochSeconds;
    tm local{};
    // If the system cannot convert the instant, local time counts as UTC.
    if (!localtime_r(&seconds, &local)) return {};
    return TimeSpan(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

// Takes no sign and no blanks. An empty text gives 0, so callers check the length themselves.
std::optional<int> ReadDigits(std::string_view text) {
    int value = 0;
    for (const char digit : text) {
        if (digit < '0' || digit > '9') return {};
        value = value * 10 + (digit - '0');
    }
    return value;
}

// "+02:00", "+0200" or "+02"
std::optional<TimeSpan> ReadOffset(std::string_view text) {
    // The text must not be empty; Parse passes it from the sign onwards.
    const bool isBehind = text[0] == '-';
    std::string digits(text.substr(1));
    std::erase(digits, ':');
    if (digits.size() == 2) digits += "00";
    if (digits.size() != 4) return {};
    const auto value = ReadDigits(digits);
    if (!value || *value / 100 > 14 || *value % 100 > 59) return {};
    // "+05:30" becomes 530, which splits into 5 and 30 and makes 330 minutes.
    const TimeSpan offset((*value / 100 * 60 + *value % 100) * TimeSpan::TicksPerMinute);
    return isBehind ? -offset : offset;
}

}  // namespace

// Sums and differences pass through here too, so a result beyond the calendar stops at its first
// or last tick.
DateTime::DateTime(std::int64_t ticks, DateTimeKind kind)
    : _ticks(std::clamp<std::int64_t>(ticks, 0, MaxTicks)), _kind(kind) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second,
                   DateTimeKind kind)
    : _kind(kind) {
    const year_month_day date{std::chrono::year{year}, std::chrono::month(month),
                              std::chrono::day(day)};
    assert(date.ok() && year >= 1 && year <= 9999);
    // Only the date is asserted above; the time of day is added as given.
    _ticks = TicksOf(date) + (hour * 3600 + minute * 60 + second) * TimeSpan::TicksPerSecond;
}

DateTime DateTime::UtcNow() {
    return DateTime(Time::UtcTicks(), DateTimeKind::Utc);
}

std::optional<DateTime> DateTime::Parse(std::string_view text, DateTimeKind withoutZone) {
    constexpr std::string_view Pattern = "yyyy-MM-ddTHH:mm:ss";
    constexpr std::size_t DateLength = 10;

    text = Trim(text);
    DateTimeKind kind = withoutZone;
    std::optional<TimeSpan> offset;
    if (text.size() > DateLength) {
        // The search starts behind the date, whose own hyphens would otherwise be taken for the
        // sign of an offset.
        const std::size_t sign = text.find_first_of("+-", DateLength);
        if (text.ends_with('Z')) {
            kind = DateTimeKind::Utc;
            text.remove_suffix(1);
        } else if (sign != std::string_view::npos) {
            offset = ReadOffset(text.substr(sign));
            if (!offset) return {};
            text = text.substr(0, sign);
        }
        text = Trim(text);  // a blank may stand before the zone
    }

    std::int64_t fraction = 0;
    if (const std::size_t point = text.find('.'); point != std::string_view::npos) {
        std::string digits(text.substr(point + 1));
        if (digits.empty()) return {};
        // Filled up or cut to seven digits, so the number is in ticks: "5" becomes 5000000, half a
        // second.
        digits.resize(7, '0');
        const auto ticks = ReadDigits(digits);
        // A fraction may only follow full seconds, so the point must stand right behind
        // "yyyy-MM-ddTHH:mm:ss".
        if (!ticks || point != Pattern.size()) return {};
        fraction = *ticks;
        text = text.substr(0, point);
    }

    std::string display(text);
    if (display.size() > DateLength && display[DateLength] == ' ') display[DateLength] = 'T';
    // The lengths allowed are 10 for a date, 19 with seconds and 16 with minutes only. Each ends
    // the pattern at a whole field, so it can be cut to fit.
    const bool isComplete = display.size() == DateLength || display.size() == Pattern.size() ||
                            display.size() == Pattern.size() - 3;
    if (!isComplete) return {};
    const auto read = Parse(display, Pattern.substr(0, display.size()), kind);
    if (!read) return {};
    const DateTime instant(read->_ticks + fraction, kind);
    // "12:00+02:00" is 10:00 UTC. The label must change before ToLocal, which would return a value
    // already marked as local unshifted.
    return offset ? (instant - *offset).WithKind(DateTimeKind::Utc).ToLocal() : instant;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern,
                                        DateTimeKind kind) {
    // Equal lengths let one index run through both texts.
    if (text.size() != pattern.size()) return {};
    // Fields that the pattern lacks keep these values, so a date alone means midnight.
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    for (std::size_t i = 0; i < pattern.size();) {
        const char letter = pattern[i];
        const std::size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
        int* const part = letter == 'y'   ? &year
                          : letter == 'M' ? &month
                          : letter == 'd' ? &day
                          : letter == 'H' ? &hour
                          : letter == 'm' ? &minute
                          : letter == 's' ? &second
                                          : nullptr;
        if (part) {
            const auto value = ReadDigits(text.substr(i, end - i));
            if (!value) return {};
            // Two digits are always in this century's range 2000 to 2099: "26" is 2026.
            const bool isShortYear = letter == 'y' && end - i == 2;
            *part = isShortYear ? 2000 + *value : *value;
        } else if (text.substr(i, end - i) != pattern.substr(i, end - i)) {
            return {};
        }
        i = end;
    }
    const year_month_day date{std::chrono::year{year}, std::chrono::month(month),
                              std::chrono::day(day)};
    // Checked here because the constructor only asserts that the day exists, and input must fail
    // with an empty result instead.
    if (!date.ok() || year < 1 || hour > 23 || minute > 59 || second > 59) return {};
    return DateTime(year, month, day, hour, minute, second, kind);
}

std::string DateTime::ToIso() const {
    return DateText(*this, "yyyy-MM-ddTHH:mm:ss.FFFFFFFK");
}

int DateTime::Year() const {
    return static_cast<int>(DateOf(_ticks).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(DateOf(_ticks).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(DateOf(_ticks).day()));
}

Engine::DayOfWeek DateTime::DayOfWeek() const {
    const std::chrono::weekday day{FirstDay + days{_ticks / TimeSpan::TicksPerDay}};
    // c_encoding counts from Sunday as 0, so the order of the DayOfWeek enum must stay as it is.
    return static_cast<Engine::DayOfWeek>(day.c_encoding());
}

DateTime DateTime::ToUtc() const {
    if (_kind == DateTimeKind::Utc) return *this;
    return (*this - Offset()).WithKind(DateTimeKind::Utc);
}

DateTime DateTime::ToLocal() const {
    if (_kind == DateTimeKind::Local) return *this;
    // The ticks are read as UTC here, which is why an unspecified value counts as UTC.
    return (*this + LocalOffset(_ticks)).WithKind(DateTimeKind::Local);
}

TimeSpan DateTime::Offset() const {
    if (_kind == DateTimeKind::Utc) return {};
    // The offset belongs to the instant that is sought; a second look settles it on the days on
    // which the clocks change.
    const TimeSpan first = LocalOffset(_ticks);
    // Say clocks go from +1 to +2 at 01:00 UTC. For a display of 01:30 the first look reads 01:30
    // UTC and finds +2; the second reads 23:30 UTC of the day before and finds the right +1.
    return LocalOffset(_ticks - first.Ticks());
}

DateTime DateTime::AddMonths(int months) const {
    const year_month_day date = DateOf(_ticks);
    year_month_day moved = date + std::chrono::months{months};
    // January 31 plus one month is February 31, which does not exist, so the last day of February
    // is taken.
    if (!moved.ok()) moved = moved.year() / moved.month() / std::chrono::last;
    return DateTime(TicksOf(moved) + TimeOfDay().Ticks(), _kind);
}

}  // namespace Engine
