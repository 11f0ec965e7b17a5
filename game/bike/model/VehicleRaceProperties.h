#pragma once

#include <array>

#include "engine/base/Curve.h"
#include "engine/base/Owner.h"
#include "game/terms/StatsType.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// What a bike's parts make of it in a race.
class VehicleRaceProperties : public Engine::Owner {
public:
    explicit VehicleRaceProperties(Vehicle::BikeControllerComponent& bike);
    VehicleRaceProperties(const VehicleRaceProperties&) = delete;

    void SetStat(StatsSystem::StatsType type, float value);
    /// Back to a bike without parts, or to its own values again.
    void DisableVehicleStats(bool disable);

    float MinSpeedCorneringBonus() const { return _minSpeedCorneringBonus; }  // m/s
    float GForceMultiplier() const { return _isDisabled ? 1 : _gForceMultiplier; }
    float TireWearMultiplier() const { return _isDisabled ? 1 : _tireWearMultiplier; }

private:
    struct Machine {
        std::array<float, 2> BrakeTorque;  // N m, front and rear
        Engine::Curve MotorTorque;
    };
    void Apply(const Machine& machine);

    Vehicle::BikeControllerComponent& _bike;
    Machine _default;
    Machine _tuned;
    float _minSpeedCorneringBonus = 0;
    float _gForceMultiplier = 1;
    float _tireWearMultiplier = 1;
    bool _isDisabled = false;
};

}  // namespace Orvane::Race
