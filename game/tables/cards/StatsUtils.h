#pragma once

#include <string_view>

#include "game/terms/StatsType.h"

namespace Orvane::StatsSystem::StatsUtils {

/// The text with the stat's name.
std::string_view GetStatNameKey(StatsType type);
std::uint32_t Sum(const StatValues& stats);

}  // namespace Orvane::StatsSystem::StatsUtils
