#pragma once

#include <optional>
#include <string>
#include "engine/base/DateTime.h"

namespace Orvane::Season::SeasonUtils {

// The calendar of seasons, in UTC. Before the first one begins, its numbers are those of the first.

/// Of now, unless told otherwise.
std::int32_t GetSeasonNumber(std::optional<Engine::DateTime> at = {});
/// Which sponsor it has.
std::uint16_t GetCurrentSeasonID();
Engine::DateTime GetCurrentSeasonStartDate();
/// When the next one starts.
Engine::DateTime GetCurrentSeasonEndDate();
/// From now, unless told otherwise; negative when it is over.
Engine::TimeSpan GetRemainingTimeForCurrentSeason(std::optional<Engine::DateTime> from = {});
/// "29 June - 13 July", in the player's language.
std::string GetSeasonDateRangeString(std::uint32_t seasonNumber);

}  // namespace Orvane::Season::SeasonUtils
