#pragma once

#include <memory>
#include <string>

#include "game/records/stats/IStatsService.h"
#include "game/records/stats/Stats.h"

namespace Orvane {
class DrinkData;
}

namespace Orvane::StatsSystem {

/// All stats of one rider in a race: his own, his bike's, and whatever changes them.
class StatsManager {
public:
    explicit StatsManager(const StatValues& baseValues);
    StatsManager(const StatsManager&) = delete;
    ~StatsManager();

    /// 0 for a stat that he lacks, and the log then says so.
    std::int32_t GetStatValue(StatsType type) const;
    std::int32_t GetSumStats(StatsType typeToExclude) const;

    /// In place of what he had; whatever changes it still counts.
    void SetBaseValues(const StatValues& values);
    /// Begins a stat that he lacks at 0.
    void RegisterModifier(StatsType type, Engine::Share<StatsModifier> modifier);
    /// Fails for a stat that he lacks.
    void UnregisterModifier(StatsType type, const Engine::Share<StatsModifier>& modifier);

    /// The drink that changes this stat; none without one.
    std::shared_ptr<DrinkData> GetDrink(StatsType type) const;
    std::shared_ptr<DrinkData> GetAnyDrink() const;

    /// "SPEED: 30, STAMINA: 12", for the log.
    std::string ToString() const;

private:
    Engine::OrderedMap<StatsType, Stats> _stats;
    Engine::Share<IStatsService> _service;  // where it is registered; none without one
};

}  // namespace Orvane::StatsSystem
