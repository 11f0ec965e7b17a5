#pragma once

#include <cmath>

#include "game/records/stats/StatsModifier.h"

namespace Orvane::StatsSystem {

class MultiplicativeModifier : public StatsModifier {
public:
    explicit MultiplicativeModifier(float factor, std::int32_t priority = 0)
        : StatsModifier(priority), _factor(factor) {}
    /// To the nearest whole number, halves to the even one.
    std::int32_t Modify(std::int32_t value) const override {
        return static_cast<std::int32_t>(std::nearbyint(_factor * static_cast<float>(value)));
    }

private:
    float _factor;
};

}  // namespace Orvane::StatsSystem
