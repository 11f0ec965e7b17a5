/*
 * Turns a stat into the key of its name and adds up a set of stats. Names come from a table fixed
 * at compile time, so neither function keeps state.
 */
#include "game/tables/cards/StatsUtils.h"

#include "engine/base/EnumRows.h"

namespace Orvane::StatsSystem::StatsUtils {

namespace {

struct Named {
    StatsType Type;
    std::string_view Key;
};
constexpr Engine::EnumRows Names(std::to_array<Named>({
    {StatsType::SPEED, "Stats.Speed"},
    {StatsType::CORNERING, "Stats.Cornering"},
    {StatsType::STABILITY, "Stats.Stability"},
    {StatsType::TIRE_DEGRADATION, "Stats.TireDegradation"},
    {StatsType::BRAKING, "Stats.Braking"},
    {StatsType::QUALIFICATION, "Stats.Qualification"},
    {StatsType::RACE_START, "Stats.RaceStart"},
    {StatsType::OVERTAKING, "Stats.Overtaking"},
    {StatsType::DEFENDING, "Stats.Defending"},
    {StatsType::STAMINA, "Stats.Stamina"},
}));

}  // namespace

std::string_view GetStatNameKey(StatsType type) {
    const Named* const row = Names.Find(type);
    // A type without a row gets a key of its own, so callers needn't check for an empty one.
    return row ? row->Key : "Stats.Unknown";
}

std::uint32_t Sum(const StatValues& stats) {
    // No stats give 0. The sum is unsigned and wraps past 32 bits.
    std::uint32_t sum = 0;
    for (const auto& [type, value] : stats)
        sum += value;
    return sum;
}

}  // namespace Orvane::StatsSystem::StatsUtils
