#pragma once

#include "game/race/TireType.h"

namespace Orvane::Race {

/// A tyre of one compound. For now none wears, and all hold equally.
class RaceTire {
public:
    void SetTire(TireType type) { _type = type; }
    TireType Type() const { return _type; }
    float GetDurability() const { return 1; }
    float GetStiffnessMultiplier() const { return 1; }
    float GetMaxTorqueMultiplier() const { return 1; }

private:
    TireType _type = TireType::SOFT;
};

}  // namespace Orvane::Race
