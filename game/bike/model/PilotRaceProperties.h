#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/terms/PaceMode.h"
#include "game/terms/StatsType.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// What a rider's card makes of him in a race.
class PilotRaceProperties : public Engine::Owner {
public:
    enum class RaceStartType { Poor, Good, Perfect };
    static std::string_view GetTextKeyForRaceStart(RaceStartType type);
    static Engine::Color GetColorForRaceStart(RaceStartType type);

    explicit PilotRaceProperties(Vehicle::BikeControllerComponent& bike);
    ~PilotRaceProperties();
    PilotRaceProperties(const PilotRaceProperties&) = delete;

    /// `value` is the race's, `inventoryValue` the card's. A later one takes the place of an
    /// earlier.
    void SetStat(StatsSystem::StatsType type, float value, std::uint32_t inventoryValue);
    /// Sets him back to a rider without a card, or gives him his own values again.
    void DisablePilotStats(bool disable);

    /// Once all riders have their stats: how well he leaves the grid, against the average of so
    /// many.
    void SetRaceStartPaceMode(int pilotCount);
    RaceStartType StartType() const { return _startType; }
    PaceMode RaceStartPaceMode() const { return _raceStartPaceMode; }
    /// The lights go on: for a few seconds his start decides his pace.
    void BeginStart();

    float StaminaMultiplier() const { return _isDisabled ? 1 : _staminaMultiplier; }
    float QualifyingMultiplier() const { return _isDisabled ? 1 : _qualifyingMultiplier; }
    float OvertakeSpeedLimitOffset() const { return 1; }

private:
    void EndStart();

    Vehicle::BikeControllerComponent& _bike;
    Engine::OrderedMap<StatsSystem::StatsType, std::uint32_t> _stats;  // of his card
    float _staminaMultiplier = 1;
    float _qualifyingMultiplier = 1;
    bool _isDisabled = false;
    PaceMode _raceStartPaceMode = PaceMode::Fast;
    RaceStartType _startType = RaceStartType::Good;
    Engine::Share<Timer::CountdownTimer> _startTimer;
};

}  // namespace Orvane::Race
