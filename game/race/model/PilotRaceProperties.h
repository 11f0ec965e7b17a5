#pragma once

namespace Orvane::Race {

/// What a rider's card makes of him in a race. For now all are equal.
class PilotRaceProperties {
public:
    float AccelSensitivity() const { return 5; }   // m/s too slow at which he opens up fully
    float BrakeSensitivity() const { return 15; }  // m/s too fast at which he brakes fully
    float StaminaMultiplier() const { return 1; }
    float QualifyingMultiplier() const { return 1; }
    float RaceStartMultiplier() const { return 1; }
};

}  // namespace Orvane::Race
