/*
 * Turns the stats on cards into figures for a race, by rules read from tables. A stat becomes a
 * share of the configured range, the share becomes a value within the modifier's own range, and a
 * league or a series may then shift that value. Other riders' stats can be held near a reference
 * by a limiter. Load has to run before Get is of use, and it replaces both configurations
 * together.
 */
#include "game/bike/model/StatsConfig.h"

#include <algorithm>

#include "game/bike/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/utils/IntExtensions.h"

namespace Orvane::Race {

std::uint32_t CommonInventoryStatLimiter::Limit(std::uint32_t value,
                                                std::uint32_t reference) const {
    const std::uint32_t least = Utils::ApplyPercent(reference, InventoryStatLimitMin);
    const std::uint32_t most = Utils::ApplyPercent(reference, InventoryStatLimitMax);
    // With bounds of 180 and 220, 250 becomes 220 and 100 becomes 180. Should the bounds ever
    // cross, the lower one wins, where std::clamp would be undefined.
    return std::max(std::min(value, most), least);
}

float StatsConfig::ShareOfRange(std::uint32_t inventoryStat) const {
    // An empty range would divide by zero.
    if (StatsRangeMax == StatsRangeMin) return 0;
    return std::clamp(
        (static_cast<float>(inventoryStat) - StatsRangeMin) / (StatsRangeMax - StatsRangeMin), 0.0f,
        1.0f);
}

float StatsConfig::GenerateRaceStat(std::uint32_t inventoryStat,
                                    const StatModifier& modifier) const {
    // On a range of 0 to 200 a stat of 50 is a share of 0.25, which between 10 and 30 gives 15.
    // Min may lie above Max, for figures where less is better.
    return std::lerp(modifier.Range.Min, modifier.Range.Max, ShareOfRange(inventoryStat));
}

float StatsConfig::ApplyPhysicStatModifier(float raceStat, const std::string& league,
                                           const std::string& serie) const {
    // The list and the key hang on the same target, so a league is never looked up among series.
    const bool isLeague = PhysicStatModifierTarget == TargetCriteria::League;
    const auto& updates = (isLeague ? LeagueStatModifier : SeriesStatModifier).UpdatedStats;
    const auto update =
        std::ranges::find(updates, isLeague ? league : serie, &PhysicStatModifier::ID);
    if (update == updates.end()) return raceStat;
    // A Value of 10 makes 60 of 50 when added, and 55 as a percentage.
    return update->UpdateType == UpdateType::AddValues ? raceStat + update->Value
                                                       : raceStat + raceStat * update->Value / 100;
}

// The result points into this configuration, so it mustn't be kept across StatsConfigs::Load.
const CommonInventoryStatLimiter* StatsConfig::LimiterFor(std::string_view serie,
                                                          std::string_view league) const {
    const bool isSerie = InventoryStatLimitTarget == TargetCriteria::Serie;
    const auto limiter =
        std::ranges::find(Limiters(), isSerie ? serie : league, &CommonInventoryStatLimiter::Name);
    return limiter == Limiters().end() ? nullptr : &*limiter;
}

namespace {

const ForOneGame<StatsConfigs> Present;

/// What the published table lacks, or all when it can't be read, is as in that of the game itself:
/// no race can do without.
StatsConfig Read(std::string_view key) {
    const std::optional<std::string> builtIn = Engine::TextResources::Read(key);
    if (!builtIn) throw Engine::Error(fmt::format("there is no table {}", key));
    const auto own = Engine::FromJson<StatsConfig>(*builtIn, key);
    // The import writes into a copy, so a failure halfway leaves the built-in table whole to fall
    // back on.
    StatsConfig published = own;
    try {
        DataLoadingHelper::RemoteData()->ImportRecord(key, published);
    } catch (const std::exception& problem) {
        Engine::Log::Error(fmt::format("The table {} can't be read: {}", key, problem.what()));
        return own;
    }
    // If only SPEED is published, BRAKING is added from the built-in table while the published
    // SPEED stays. Other lists aren't filled up like this.
    for (const StatModifier& modifier : own.StatModifiers)
        if (std::ranges::find(published.StatModifiers, modifier.Type, &StatModifier::Type) ==
            published.StatModifiers.end())
            published.StatModifiers.push_back(modifier);
    return published;
}

}  // namespace

const StatsConfigs& StatsConfigs::Get() {
    return *Present;
}

// Both tables are read before the assignment, so if one throws, the former pair stays in force.
void StatsConfigs::Load() {
    *Present = {.Pilots = Read(Keys::PILOT_STATS_CONFIG),
                .Vehicles = Read(Keys::BIKE_STATS_CONFIG)};
}

}  // namespace Orvane::Race
