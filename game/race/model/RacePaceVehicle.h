#pragma once

#include "game/race/model/RacePaceStrategy.h"

namespace Orvane::Race {

/// What a rider has left to give. For now he never tires.
class RacePaceVehicle {
public:
    RacePaceStrategy Strategy;

    float StaminaNormalized() const { return 1; }
    void UpdateStatus(float) {}
};

}  // namespace Orvane::Race
