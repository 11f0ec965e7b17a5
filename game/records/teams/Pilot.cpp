/*
 * Joins a rider's stats with his bike's and feeds the sum to the stats manager, on which a drink
 * then puts its modifiers. The rider's figures are held twice: UnlimitedStats stays as built,
 * while _riderStats follows LimitTo, and the difference between them is what IsAdjusted reports.
 * Drink effects are remembered so that the very same modifiers can be taken off again.
 */
#include "game/records/teams/Pilot.h"

#include "game/records/economy/ProgressReport.h"
#include "game/records/economy/ReportAction.h"
#include "game/records/stats/DrinkModifier.h"
#include "game/tables/cards/DrinkData.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane {

using StatsSystem::StatValues;

namespace {

StatValues Together(StatValues stats, const StatValues& others) {
    for (const auto& [type, value] : others)
        stats[type] += value;
    return stats;
}

}  // namespace

// The members are set in the order of their declaration: UnlimitedStats reads Data and Level, and
// the last two read UnlimitedStats, so that order must stay.
Pilot::Pilot(std::shared_ptr<PilotData> data, Engine::Share<Bikes::Bike> bike, std::uint8_t level,
             std::optional<StatValues> riderStatsOverride)
    : Data(std::move(data)),
      Bike(std::move(bike)),
      Level(level),
      UnlimitedStats(riderStatsOverride ? *std::move(riderStatsOverride) : Data->GetStatsAt(Level)),
      StatsManager(Together(UnlimitedStats, Bike->Stats)),
      _riderStats(UnlimitedStats) {}

// Replaces the stats of the Bike object itself, so everyone who shares it sees the new ones. The
// manager holds a sum and has to be given it anew.
void Pilot::LimitTo(StatValues own, StatValues ofBike) {
    _riderStats = std::move(own);
    Bike->Stats = std::move(ofBike);
    StatsManager.SetBaseValues(Together(_riderStats, Bike->Stats));
}

// The bike is not in it; Team::GetScore adds that once for both riders.
std::uint32_t Pilot::GetRawScore() const {
    return StatsSystem::StatsUtils::Sum(GetRiderStats());
}

void Pilot::SetDrink(std::shared_ptr<DrinkData> drink) {
    if (!drink) return;
    // Only the latest drink is remembered here, but the effects of earlier ones stay in
    // _drinkEffects, so RemovedDrink takes them all off together.
    _equippedDrink = std::move(drink);
    for (const auto& [type, bonus] : _equippedDrink->Stats) {
        const auto modifier = Engine::MakeShare<StatsSystem::DrinkModifier>(
            static_cast<std::int32_t>(bonus), _equippedDrink->ID);
        StatsManager.RegisterModifier(type, modifier);
        _drinkEffects.push_back({type, modifier});
    }
    Challenges::ReportAction(Challenges::ChallengeAction::Use,
                             Challenges::ChallengeObjective::Boost);
    GameStateSystem::ReportProgress("BoostUsed");
}

void Pilot::RemovedDrink() {
    for (const DrinkEffect& effect : _drinkEffects)
        StatsManager.UnregisterModifier(effect.Type, effect.Modifier);
    _drinkEffects.clear();
    _equippedDrink = nullptr;
}

}  // namespace Orvane
