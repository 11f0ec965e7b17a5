#pragma once

#include <cmath>
#include <numbers>

#include "engine/base/Vector3.h"

namespace Engine {

constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180.0f;
constexpr float DegreesPerRadian = 180.0f / std::numbers::pi_v<float>;

/// The same direction in [0, 360).
inline float WrapDegrees(float degrees) {
    const float wrapped = std::fmod(degrees, 360.0f);
    return wrapped < 0 ? wrapped + 360.0f : wrapped;
}

/// Where a way leads, as seen from above: 0 is forward and 90 right.
inline float HeadingOf(Vector3 way) {
    return std::atan2(way.X, way.Z) * DegreesPerRadian;
}

/// The shortest turn from one direction to another, in (-180, 180].
inline float TurnBetween(float fromDegrees, float toDegrees) {
    const float turn = WrapDegrees(toDegrees - fromDegrees);
    return turn > 180.0f ? turn - 360.0f : turn;
}

}  // namespace Engine
