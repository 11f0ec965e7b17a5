/*
 * Works out seasons from one fixed start date and one fixed length, so no season is stored. A
 * moment becomes a number, and StartOf() turns a number back into a date.
 */
#include "game/tables/competition/SeasonUtils.h"
#include <fmt/format.h>

#include "engine/base/DateText.h"
#include "engine/base/Log.h"
#include "game/core/constants/K.h"
#include "game/core/time/TimeExtensions.h"

namespace Orvane::Season::SeasonUtils {

using namespace Engine;

namespace {

DateTime StartOf(std::int64_t seasonNumber) {
    return K::FIRST_SEASON_START_DATE +
           TimeSpan(seasonNumber * K::SEASON_DURATION_DAYS * TimeSpan::TicksPerDay);
}

}  // namespace

std::int32_t GetSeasonNumber(std::optional<DateTime> at) {
    const TimeSpan since = at.value_or(DateTime::UtcNow()) - K::FIRST_SEASON_START_DATE;
    if (since < TimeSpan()) {
        Log::Error("Current date is before the first season start date.");
        return 0;
    }
    // Whole days, rounded down: if a season had 14 days, day 13 would be in season 0 and day 14 in
    // season 1.
    return since.Days() / K::SEASON_DURATION_DAYS;
}

std::uint16_t GetCurrentSeasonID() {
    // SeasonsDatabase takes the same remainder to find a season's sponsor.
    return static_cast<std::uint16_t>(GetSeasonNumber() % K::SPONSOR_COUNT);
}

DateTime GetCurrentSeasonStartDate() {
    return StartOf(GetSeasonNumber());
}

DateTime GetCurrentSeasonEndDate() {
    return StartOf(GetSeasonNumber() + 1);
}

TimeSpan GetRemainingTimeForCurrentSeason(std::optional<DateTime> from) {
    // The season is the one running now; `from` only moves the point that its end is measured
    // from.
    return GetCurrentSeasonEndDate() - from.value_or(DateTime::UtcNow());
}

std::string GetSeasonDateRangeString(std::uint32_t seasonNumber) {
    const Culture culture = TimeExtensions::CurrentCulture();
    const auto text = [&](std::int64_t season) {
        return DateText(StartOf(season), culture.DayPattern, culture);
    };
    // Widened before adding 1, as the largest 32-bit number would wrap to 0.
    return fmt::format("{} - {}", text(seasonNumber), text(std::int64_t{seasonNumber} + 1));
}

}  // namespace Orvane::Season::SeasonUtils
