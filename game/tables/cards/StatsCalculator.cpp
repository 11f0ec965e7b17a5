#include "game/tables/cards/StatsCalculator.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Orvane::StatsSystem::StatsCalculator {

StatValues GetCalculatedStats(const StatValues& baseStats, const StatWeights& statsWeight,
                              std::uint32_t level) {
    StatValues stats = baseStats;
    if (level <= 1) return stats;
    for (auto& [type, value] : stats)
        if (const float* weight = statsWeight.Find(type))
            value = GetStatAtLevel(level, static_cast<float>(value), *weight);
    return stats;
}

std::uint32_t GetStatAtLevel(std::uint32_t targetLevel, float baseStat, float weight) {
    constexpr float WaveHeight = 0.2f;
    constexpr float Highest = 1e9f;  // a faulty weight grows beyond all numbers
    float stat = baseStat;
    for (std::uint32_t level = 2; level <= targetLevel; ++level) {
        // All but flat at whole levels, but it can move the last digit before rounding.
        const float angle = static_cast<float>(level) * std::numbers::pi_v<float>;
        const float wave = WaveHeight * std::sin(angle) + 1;
        const float grown = stat * weight * wave;
        if (grown >= stat) stat = grown;
    }
    return static_cast<std::uint32_t>(std::nearbyint(std::min(stat, Highest)));
}

}  // namespace Orvane::StatsSystem::StatsCalculator
