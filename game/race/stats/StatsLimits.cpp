#include "game/race/stats/StatsLimits.h"

#include "game/race/stats/RankedPilots.h"
#include "game/race/stats/StatsConfig.h"
#include "game/records/stats/AdditiveModifier.h"
#include "game/records/stats/StatsUtils.h"

namespace Orvane::Race {

using StatsSystem::StatsType;
using StatsSystem::StatValues;

namespace {

std::uint32_t Qualification(const Pilot& pilot) {
    return pilot.GetRiderStats().ValueOr(StatsType::QUALIFICATION, 0);
}

}  // namespace

int RaceStrength(const Pilot& pilot) {
    return pilot.StatsManager.GetSumStats(StatsType::QUALIFICATION);
}

void StatsLimits::Hold(const Teams::Team& team) const {
    // All first, as who is the stronger rider depends on what both bring.
    const StatValues riders[] = {RiderOf(team, *team.PilotA), RiderOf(team, *team.PilotB)};
    const auto hold = [](Pilot& pilot, const StatValues& figures) {
        for (const auto& [type, value] : figures)
            if (const int change = static_cast<int>(value) - pilot.StatsManager.GetStatValue(type))
                pilot.StatsManager.RegisterModifier(
                    type, Engine::MakeShare<StatsSystem::AdditiveModifier>(change));
    };
    hold(*team.PilotA, riders[0]);
    hold(*team.PilotB, riders[1]);
    for (const auto& pilot : {team.PilotA, team.PilotB})
        hold(*pilot, BikeOf(*pilot));
}

std::uint32_t StatsLimits::ScoreOf(const Teams::Team& team) const {
    using StatsSystem::StatsUtils::Sum;
    return Sum(RiderOf(team, *team.PilotA)) + Sum(RiderOf(team, *team.PilotB)) +
           Sum(BikeOf(*team.PilotA));
}

StatValues StatsLimits::RiderOf(const Teams::Team& team, const Pilot& pilot) const {
    StatValues figures = pilot.GetRiderStats();
    const auto* const limiter = StatsConfigs::Get().Pilots.LimiterFor(_level.Serie, _level.League);
    if (!limiter) return figures;
    const Pilot& racer = RankedPilots(_player, &RaceStrength)
                             .CounterpartOf(pilot, RankedPilots(team, &RaceStrength));
    const Pilot& qualifier = RankedPilots(_player, &Qualification)
                                 .CounterpartOf(pilot, RankedPilots(team, &Qualification));
    for (auto& [type, value] : figures) {
        const Pilot& reference = type == StatsType::QUALIFICATION ? qualifier : racer;
        value = limiter->Limit(value, reference.GetRiderStats().ValueOr(type, 0));
    }
    return figures;
}

StatValues StatsLimits::BikeOf(const Pilot& pilot) const {
    StatValues figures = pilot.Bike->Stats;
    const auto* const limiter =
        StatsConfigs::Get().Vehicles.LimiterFor(_level.Serie, _level.League);
    if (!limiter) return figures;
    for (auto& [type, value] : figures)
        value = limiter->Limit(value, _player.PilotA->Bike->Stats.ValueOr(type, 0));
    return figures;
}

}  // namespace Orvane::Race
