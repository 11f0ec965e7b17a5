/*
 * Gives the text key of a stat's name and adds up a set of stat values.
 */
#include "game/records/stats/StatsUtils.h"

#include <array>

namespace Orvane::StatsSystem::StatsUtils {

std::string_view GetStatNameKey(StatsType type) {
    // In the order of the stats.
    constexpr std::array<std::string_view, 10> Keys = {
        "Stats.Speed",     "Stats.Cornering",     "Stats.Stability", "Stats.TireDegradation",
        "Stats.Braking",   "Stats.Qualification", "Stats.RaceStart", "Stats.Overtaking",
        "Stats.Defending", "Stats.Stamina"};
    // The stat's number is the index, so the keys must keep the order of the enum. Number 10 lies
    // past the ten keys and gives "Stats.Unknown".
    const auto place = static_cast<std::size_t>(type);
    return place < Keys.size() ? Keys[place] : "Stats.Unknown";
}

std::uint32_t Sum(const StatValues& stats) {
    std::uint32_t sum = 0;
    for (const auto& [type, value] : stats)
        sum += value;
    return sum;
}

}  // namespace Orvane::StatsSystem::StatsUtils
