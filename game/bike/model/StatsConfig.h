#pragma once

#include <string>
#include <vector>

#include "engine/assets/DataAsset.h"
#include "game/terms/StatsType.h"

namespace Orvane::Race {

enum class TargetCriteria { Serie, League };
BOOST_DESCRIBE_ENUM(TargetCriteria, Serie, League)
enum class UpdateType { AddValues, ApplyPercentage };
BOOST_DESCRIBE_ENUM(UpdateType, AddValues, ApplyPercentage)

/// How far the stats of others may lie from the player's, in percent.
struct CommonInventoryStatLimiter {
    std::string Name;  // the text key of a series or a league
    float InventoryStatLimitMin = -10;
    float InventoryStatLimitMax = 10;
    bool ActiveLeagueStatLimit = false;  // without it the log complains, but the limit counts

    std::uint32_t Limit(std::uint32_t value, std::uint32_t reference) const;

    BOOST_DESCRIBE_CLASS(CommonInventoryStatLimiter, (),
                         (Name, InventoryStatLimitMin, InventoryStatLimitMax,
                          ActiveLeagueStatLimit),
                         (), ())
};

struct RaceRange {
    float Min = 0;
    float Max = 0;

    BOOST_DESCRIBE_CLASS(RaceRange, (), (Min, Max), (), ())
};

/// What the lowest and the highest value of a card's stat are worth in a race.
struct StatModifier {
    StatsSystem::StatsType Type{};
    RaceRange Range;

    BOOST_DESCRIBE_CLASS(StatModifier, (), (Type, Range), (), ())
};

struct PhysicStatModifier {
    std::string ID;  // the text key of a series or a league
    Race::UpdateType UpdateType = Race::UpdateType::AddValues;
    float Value = 0;

    BOOST_DESCRIBE_CLASS(PhysicStatModifier, (), (ID, UpdateType, Value), (), ())
};

struct PhysicStatsModifier {
    std::vector<PhysicStatModifier> UpdatedStats;

    BOOST_DESCRIBE_CLASS(PhysicStatsModifier, (), (UpdatedStats), (), ())
};

/// How the stats of cards become those of a race. There is one for riders and one for bikes.
struct StatsConfig {
    float StatsRangeMin = 0;
    float StatsRangeMax = 0;
    TargetCriteria InventoryStatLimitTarget = TargetCriteria::Serie;
    std::vector<CommonInventoryStatLimiter> LeagueInventoryStatLimiters;
    std::vector<CommonInventoryStatLimiter> SerieInventoryStatLimiters;
    std::vector<StatModifier> StatModifiers;  // one for each stat that counts
    TargetCriteria PhysicStatModifierTarget = TargetCriteria::League;
    PhysicStatsModifier LeagueStatModifier;
    PhysicStatsModifier SeriesStatModifier;

    /// From 0 to 1.
    float ShareOfRange(std::uint32_t inventoryStat) const;
    float GenerateRaceStat(std::uint32_t inventoryStat, const StatModifier& modifier) const;
    float ApplyPhysicStatModifier(float raceStat, const std::string& league,
                                  const std::string& serie) const;
    const std::vector<CommonInventoryStatLimiter>& Limiters() const {
        return InventoryStatLimitTarget == TargetCriteria::Serie ? SerieInventoryStatLimiters
                                                                 : LeagueInventoryStatLimiters;
    }
    /// None where nobody is limited.
    const CommonInventoryStatLimiter* LimiterFor(std::string_view serie,
                                                 std::string_view league) const;

    BOOST_DESCRIBE_CLASS(StatsConfig, (),
                         (StatsRangeMin, StatsRangeMax, InventoryStatLimitTarget,
                          LeagueInventoryStatLimiters, SerieInventoryStatLimiters, StatModifiers,
                          PhysicStatModifierTarget, LeagueStatModifier, SeriesStatModifier),
                         (), ())
};

/// The two that are in force, which come with the game unless newer ones are published. They are
/// read once a race.
struct StatsConfigs {
    StatsConfig Pilots;
    StatsConfig Vehicles;

    static const StatsConfigs& Get();
    static void Load();
};

}  // namespace Orvane::Race
