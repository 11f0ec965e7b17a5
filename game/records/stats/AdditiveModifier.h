/*
 * Shifts a stat by a fixed amount, down when it is negative: 30 with an amount of 5 becomes 35.
 */
#pragma once

#include "game/records/stats/StatsModifier.h"

namespace Orvane::StatsSystem {

class AdditiveModifier : public StatsModifier {
public:
    explicit AdditiveModifier(std::int32_t amount, std::int32_t priority = 0)
        : StatsModifier(priority), _amount(amount) {}
    std::int32_t Modify(std::int32_t value) const override { return value + _amount; }

private:
    std::int32_t _amount;
};

}  // namespace Orvane::StatsSystem
