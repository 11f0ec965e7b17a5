#pragma once

#include "engine/base/Signal.h"
#include "game/driving/controllers/FloatProvider.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// How hard a rider rides, and what that does to his speed, his tyres and his strength.
class RacePaceStrategy : public Engine::Owner {
public:
    explicit RacePaceStrategy(Vehicle::BikeControllerComponent& bike);
    RacePaceStrategy(const RacePaceStrategy&) = delete;

    PaceMode CurrentMode() const { return _currentMode; }
    /// The last one that was neither an attack nor a yellow flag's.
    PaceMode PreviousMode() const { return _previousMode; }
    /// Speed follows the tyres' wear only here. Under a yellow flag nothing else than force helps.
    void SetMode(PaceMode newMode, bool forced = false);
    void SetDefaultMode() { SetMode(DefaultMode()); }
    /// Who still rides at this pace, or would return to it, takes up the default one.
    void Leave(PaceMode mode);

    float StaminaRate() const { return _staminaRate; }  // points a second
    float TireWearMultiplier() const { return _tireWearMultiplier; }
    float SpeedMultiplier() const { return _speedMultiplier; }  // of the engine's torque
    float TurnPredictionMultiplier() const { return _turnPredictionMultiplier; }
    float SpeedLimitOffset() const { return _speedLimitOffset; }          // km/h
    float TurnAngleLimitOffset() const { return _turnAngleLimitOffset; }  // degrees

    /// At each call of SetMode, also when the mode stays.
    Engine::Signal<PaceMode> OnPaceModeChanged;
    /// More of it refills faster and drains slower, from the next change of pace on.
    Zelvic::FloatProviders StaminaMultipliers;

private:
    PaceMode DefaultMode() const;

    Vehicle::BikeControllerComponent& _bike;
    PaceMode _currentMode = PaceMode::Eco;
    PaceMode _previousMode = PaceMode::Eco;
    float _staminaRate = 0;
    float _tireWearMultiplier = 1;
    float _speedMultiplier = 1;
    float _turnPredictionMultiplier = 1;
    float _speedLimitOffset = 1;
    float _turnAngleLimitOffset = 1;
};

}  // namespace Orvane::Race
