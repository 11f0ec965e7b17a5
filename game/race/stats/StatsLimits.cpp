/*
 * Works out how strong a team may be beside the player's. For each rider two sets of figures are
 * made, his own and his bike's, and both are handed to him together. Series and league choose the
 * limiter, and without one the figures stay as they are.
 */
#include "game/race/stats/StatsLimits.h"

#include "game/bike/model/StatsConfig.h"
#include "game/race/stats/RankedPilots.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane::Race {

using StatsSystem::StatsType;
using StatsSystem::StatValues;

namespace {

std::uint32_t Qualification(const Pilot& pilot) {
    return pilot.UnlimitedStats.ValueOr(StatsType::QUALIFICATION, 0);
}

/// What he is worth once his qualifying is over.
std::uint32_t RaceStrength(const Pilot& pilot) {
    return StatsSystem::StatsUtils::Sum(pilot.UnlimitedStats) - Qualification(pilot);
}

}  // namespace

void StatsLimits::Hold(const Teams::Team& team) const {
    for (const auto& pilot : team.Riders())
        pilot->LimitTo(RiderOf(team, *pilot), BikeOf(*pilot));
}

StatValues StatsLimits::RiderOf(const Teams::Team& team, const Pilot& pilot) const {
    // Starts from the unlimited figures, not from those already limited, so a second pass can't
    // narrow them further.
    StatValues figures = pilot.UnlimitedStats;
    const StatsConfig& config = StatsConfigs::Get().Pilots;
    const auto* const limiter = config.LimiterFor(_level.Serie, _level.League);
    if (!limiter) return figures;
    // Riders are paired by rank, not by slot: strengths of 60 and 90 against the player's 80 and
    // 50 pair 60 with 50 and 90 with 80. Qualifying is ranked apart, since the better racer may be
    // the worse qualifier.
    const Pilot& racer = RankedPilots(_player, &RaceStrength)
                             .CounterpartOf(pilot, RankedPilots(team, &RaceStrength));
    const Pilot& qualifier = RankedPilots(_player, &Qualification)
                                 .CounterpartOf(pilot, RankedPilots(team, &Qualification));
    for (const StatModifier& stat : config.StatModifiers) {
        const Pilot& reference = stat.Type == StatsType::QUALIFICATION ? qualifier : racer;
        std::uint32_t& value = figures[stat.Type];
        value = limiter->Limit(value, reference.UnlimitedStats.ValueOr(stat.Type, 0));
    }
    return figures;
}

StatValues StatsLimits::BikeOf(const Pilot& pilot) const {
    StatValues figures = pilot.Bike->UnlimitedStats;
    const StatsConfig& config = StatsConfigs::Get().Vehicles;
    const auto* const limiter = config.LimiterFor(_level.Serie, _level.League);
    if (!limiter) return figures;
    for (const StatModifier& stat : config.StatModifiers) {
        std::uint32_t& value = figures[stat.Type];
        // The reference is the one bike of the player's team, so no ranking is needed here.
        value = limiter->Limit(value, _player.Bike().UnlimitedStats.ValueOr(stat.Type, 0));
    }
    return figures;
}

}  // namespace Orvane::Race
