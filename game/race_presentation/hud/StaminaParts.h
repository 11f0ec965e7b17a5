#pragma once

#include <algorithm>

namespace Orvane::Race::UI {

/// What a rider's two bars show: the lower one reaches up to where attacks begin, the upper one
/// from there on. Shares from 0 to 1.
struct StaminaParts {
    float Base = 0;
    float Attack = 0;

    /// A threshold at an end leaves only one bar; the other one is full.
    static StaminaParts Of(float stamina, float threshold) {
        const auto share = [](float value, float whole) {
            return whole > 0 ? std::clamp(value / whole, 0.0f, 1.0f) : 1.0f;
        };
        return {share(stamina, threshold), share(stamina - threshold, 1 - threshold)};
    }
};

}  // namespace Orvane::Race::UI
