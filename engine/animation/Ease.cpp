#include "engine/animation/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

// The families stand in the order of the enumeration, each as in, out, in-out.
enum class Family { Sine, Quad, Cubic, Quart, Quint, Back };
constexpr int Directions = 3;

float In(Family family, float t, float overshoot) {
    switch (family) {
        case Family::Sine:
            return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
        case Family::Quad:
            return t * t;
        case Family::Cubic:
            return t * t * t;
        case Family::Quart:
            return t * t * t * t;
        case Family::Quint:
            return t * t * t * t * t;
        case Family::Back:
            return t * t * ((overshoot + 1) * t - overshoot);
    }
    return t;
}

}  // namespace

float Easing::At(float time) const {
    if (_function) return _function(time);
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    if (_ease == Ease::Linear) return time;

    const int place = static_cast<int>(_ease) - static_cast<int>(Ease::InSine);
    const auto family = static_cast<Family>(place / Directions);
    switch (place % Directions) {
        case 0:
            return In(family, time, _overshoot);
        case 1:
            return 1 - In(family, 1 - time, _overshoot);
        default: {
            // Each half has half the way to swing, so it swings further to look the same.
            const float overshoot = _overshoot * 1.525f;
            return time < 0.5f ? In(family, 2 * time, overshoot) / 2
                               : 1 - In(family, 2 - 2 * time, overshoot) / 2;
        }
    }
}

}  // namespace Engine
