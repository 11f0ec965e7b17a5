/*
 * Builds a rider's race stats from his own values plus those of his bike, and takes the effects of
 * a drink off again. StatsManager gets the sum once, in the constructor, while the rider's own
 * stats are worked out afresh on request.
 */
#include "game/cards/Pilot.h"

#include "game/cards/DrinkData.h"
#include "game/cards/stats/DrinkModifier.h"
#include "game/cards/stats/StatsUtils.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane {

using StatsSystem::StatValues;

namespace {

// An override replaces the stats of the level as a whole; the two are not merged.
StatValues RiderStats(const PilotData& data, std::uint8_t level,
                      const std::optional<StatValues>& override) {
    return override ? *override : data.GetStatsAt(level);
}

StatValues Together(StatValues stats, const StatValues& others) {
    for (const auto& [type, value] : others)
        stats[type] += value;
    return stats;
}

}  // namespace

// StatsManager is built from the members Data and Bike because the parameters have been moved from
// by then, so both must be declared before it. The override is moved last, after StatsManager has
// read it.
Pilot::Pilot(std::shared_ptr<PilotData> data, Engine::Share<Bikes::Bike> bike, std::uint8_t level,
             std::optional<StatValues> riderStatsOverride)
    : Data(std::move(data)),
      Bike(std::move(bike)),
      Level(level),
      StatsManager(Together(RiderStats(*Data, Level, riderStatsOverride), Bike->Stats)),
      _riderStatsOverride(std::move(riderStatsOverride)) {}

StatValues Pilot::GetRiderStats() const {
    return RiderStats(*Data, Level, _riderStatsOverride);
}

// Counts the rider alone, without his bike or a drink.
std::uint32_t Pilot::GetRawScore() const {
    return StatsSystem::StatsUtils::Sum(GetRiderStats());
}

// The effects hold the type and modifier needed to unregister them, so the list is cleared last.
void Pilot::RemovedDrink() {
    for (const DrinkEffect& effect : _drinkEffects)
        StatsManager.UnregisterModifier(effect.Type, effect.Modifier);
    _drinkEffects.clear();
    _equippedDrink = nullptr;
}

void Pilot::SetBikeController(Vehicle::BikeControllerComponent& controller) {
    _bikeController = &controller;
}

}  // namespace Orvane
