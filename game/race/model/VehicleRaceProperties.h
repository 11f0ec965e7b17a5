#pragma once

namespace Orvane::Race {

/// What a bike's parts make of it in a race. For now all are equal.
class VehicleRaceProperties {
public:
    float MinSpeedCorneringBonus() const { return 0; }  // m/s
    float GForceMultiplier() const { return 1; }
    float TireWearMultiplier() const { return 1; }
};

}  // namespace Orvane::Race
