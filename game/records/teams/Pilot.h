#pragma once

#include <optional>

#include "engine/base/Ref.h"
#include "game/records/stats/StatsManager.h"
#include "game/records/teams/Bike.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane {

class DrinkData;

/// A rider with his bike, as he starts in a race. He keeps the level that he had when the team was
/// built.
class Pilot : public Engine::Counted {
public:
    /// With an override he rides by those stats and not by his card's.
    Pilot(std::shared_ptr<PilotData> data, Engine::Share<Bikes::Bike> bike, std::uint8_t level = 1,
          std::optional<StatsSystem::StatValues> riderStatsOverride = {});

    const std::shared_ptr<PilotData> Data;
    const Engine::Share<Bikes::Bike> Bike;
    const std::uint8_t Level;
    const StatsSystem::StatValues UnlimitedStats;  // his own, without bike and drink
    StatsSystem::StatsManager StatsManager;        // his stats and the bike's together

    /// His own stats, without bike and drink, as they count in a race.
    const StatsSystem::StatValues& GetRiderStats() const { return _riderStats; }
    /// From now on he and his bike have these.
    void LimitTo(StatsSystem::StatValues own, StatsSystem::StatValues ofBike);
    /// He has others than his card gives him.
    bool IsAdjusted() const { return _riderStats != UnlimitedStats; }
    std::uint32_t GetRawScore() const;
    std::uint32_t GetScore() const { return GetRawScore(); }

    /// For the next race. None changes nothing; a second one counts as well.
    void SetDrink(std::shared_ptr<DrinkData> drink);
    void RemovedDrink();
    /// None without one.
    const std::shared_ptr<DrinkData>& EquippedDrink() const { return _equippedDrink; }

    /// The bike that he races on, known to this room by name only. None outside of a race.
    Vehicle::BikeControllerComponent* BikeController() const { return _bikeController.Get(); }
    void SetBikeController(Engine::Ref<Vehicle::BikeControllerComponent> controller) {
        _bikeController = std::move(controller);
    }

private:
    struct DrinkEffect {
        StatsSystem::StatsType Type;
        Engine::Share<StatsSystem::StatsModifier> Modifier;
    };

    StatsSystem::StatValues _riderStats;
    std::vector<DrinkEffect> _drinkEffects;
    std::shared_ptr<DrinkData> _equippedDrink;
    Engine::Ref<Vehicle::BikeControllerComponent> _bikeController;
};

}  // namespace Orvane
