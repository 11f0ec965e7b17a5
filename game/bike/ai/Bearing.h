#pragma once

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Vector3.h"

namespace Orvane::Vehicle::AI {

/// Without its height.
constexpr Engine::Vector3 Flat(Engine::Vector3 v) {
    return {v.X, 0, v.Z};
}

/// Degrees from one level direction to another, positive to the right.
inline float BearingBetween(Engine::Vector3 from, Engine::Vector3 to) {
    const float right = from.Z * to.X - from.X * to.Z;
    const float ahead = from.X * to.X + from.Z * to.Z;
    return std::atan2(right, ahead) * Engine::DegreesPerRadian;
}

}  // namespace Orvane::Vehicle::AI
