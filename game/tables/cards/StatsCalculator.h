#pragma once

#include "game/terms/StatsType.h"

/// How cards grow from level to level.
namespace Orvane::StatsSystem::StatsCalculator {

/// Stats without a weight don't grow.
StatValues GetCalculatedStats(const StatValues& baseStats, const StatWeights& statsWeight,
                              std::uint32_t level);
/// A weight above 1 counts once for each level above the first.
std::uint32_t GetStatAtLevel(std::uint32_t targetLevel, float baseStat, float weight);

}  // namespace Orvane::StatsSystem::StatsCalculator
