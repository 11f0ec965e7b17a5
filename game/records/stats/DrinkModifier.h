#pragma once

#include "game/records/stats/AdditiveModifier.h"

namespace Orvane::StatsSystem {

/// What a drink adds to one stat.
class DrinkModifier : public AdditiveModifier {
public:
    DrinkModifier(std::int32_t amount, std::uint16_t drinkID, std::int32_t priority = 0)
        : AdditiveModifier(amount, priority), _drinkID(drinkID) {}
    std::uint16_t DrinkID() const { return _drinkID; }

private:
    std::uint16_t _drinkID;
};

}  // namespace Orvane::StatsSystem
