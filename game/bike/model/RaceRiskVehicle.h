#pragma once

#include "engine/base/Signal.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// How close a rider is to a fall, where nobody counts his strength: in a timed qualifying. At 100
/// he falls.
class RaceRiskVehicle {
public:
    explicit RaceRiskVehicle(Vehicle::BikeControllerComponent& bike);

    bool IsActive() const { return _isActive; }
    float CurrentValue() const { return _currentValue; }
    float CurrentValueNormalized() const { return _currentValue / BaseMaxValue; }
    /// What worn tyres, bends, a bike right ahead and speed add up to.
    float TotalPenalties() const;
    Engine::Signal<> OnRiskMaxValue;

    /// In each frame.
    void UpdateRisk(float deltaTime);

private:
    static constexpr float BaseMaxValue = 100;

    Vehicle::BikeControllerComponent& _bike;
    bool _isActive;
    float _currentValue = 0;
    float _speed = 0;  // of its change, in points a second
};

}  // namespace Orvane::Race
