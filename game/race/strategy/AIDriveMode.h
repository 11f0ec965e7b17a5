#pragma once

#include <vector>

#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/strategy/AIStrategyConfig.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race {

/// Decides now and then at what pace a team's riders ride.
class AIDriveMode {
public:
    using Bikes = std::vector<Engine::Ref<Vehicle::BikeControllerComponent>>;
    AIDriveMode(const AIStrategyConfig& config, float difficulty, Bikes bikes, bool active);

    /// In each frame of the race; `delta` is in s.
    void UpdateType(float delta);
    void EnableAI(bool active) { _active = active; }
    /// Hands one rider to the computer, or back. Works as long as it has any.
    void SetIndividual(std::size_t bike, bool value);

    /// What a rider feels who decides: throttle and brake, and his strength and his worse tyre from
    /// 0 to 1.
    struct Situation {
        float Accel = 0;
        float Brake = 0;
        float Stamina = 0;
        float TireDurability = 0;
        bool AheadCar = false;
        bool CanAttack = false;
        bool IsLastLap = false;  // in which he saves no strength for later
    };
    PaceMode DecidePaceMode(const Situation& situation) const;
    /// For a qualifying, where only his risk counts.
    PaceMode DecidePaceModeRisk(float riskValue) const;

private:
    PaceMode Decide(Vehicle::BikeControllerComponent& bike) const;

    const AIStrategyConfig& _config;
    const float _difficulty;
    const Bikes _bikes;
    std::vector<bool> _switches;  // a bike each
    bool _active;
    float _elapsed = 0;  // s since the last decision
};

}  // namespace Orvane::Race
