#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>

#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"

namespace Orvane::Utils {

/// Wrapped into the range, both ends included; the minimum for an empty one.
constexpr int Repeat(int value, int minValue, int maxValue) {
    const std::int64_t length = std::int64_t{maxValue} - minValue + 1;
    if (length <= 0) return minValue;
    const std::int64_t beyond = (std::int64_t{value} - minValue) % length;
    return static_cast<int>(minValue + (beyond < 0 ? beyond + length : beyond));
}
/// Wrapped into the range without its upper end; the minimum for an empty range or no finite value.
inline float Repeat(float value, float minValue, float maxValue) {
    if (value >= minValue && value < maxValue) return value;
    const float length = maxValue - minValue;
    const float beyond = std::fmod(value - minValue, length);
    if (!(length > 0) || !std::isfinite(beyond)) return minValue;
    const float wrapped = minValue + (beyond < 0 ? beyond + length : beyond);
    return wrapped < maxValue ? wrapped : minValue;
}

/// Unlike std::clamp, it takes any range: the minimum counts first.
constexpr float Clamp(float value, float minValue, float maxValue) {
    return value < minValue ? minValue : value > maxValue ? maxValue : value;
}
constexpr float Clamp(float value) {
    return Clamp(value, 0, 1);
}
constexpr float Clamp(float value, Engine::Vector2 range) {
    return Clamp(value, range.X, range.Y);
}
inline float AbsClamp(float value) {
    return std::min(std::abs(value), 1.0f);
}
inline float AbsClamp(float value, float minValue, float maxValue) {
    return Clamp(std::abs(value), minValue, maxValue);
}

/// The value's part of the greatest one, from 0 to 1; 0 for none of nothing.
inline float ShareOf(float value, float maxValue) {
    const float share = value / maxValue;
    return std::isnan(share) ? 0 : Clamp(share);
}

/// Nearer to the goal by one step, and never beyond it.
inline float MoveTowards(float value, float goal, float step) {
    return std::abs(goal - value) <= step ? goal : value + std::copysign(step, goal - value);
}

inline Engine::Vector3 MoveTowards(Engine::Vector3 place, Engine::Vector3 goal, float step) {
    const Engine::Vector3 way = goal - place;
    return way.Length() <= step ? goal : place + way.Normalized() * step;
}

/// The nearest whole number, halves to the even one.
int ToInt(float value);
/// A share from 0 to 1 in a byte, and back.
std::uint8_t ToByte01(float value);
constexpr float ToFloat01(std::uint8_t value) {
    return static_cast<float>(value) * 0.00392157f;
}
/// A value from -1 to 1 in a byte, and back.
std::uint8_t ToByte(float value);
constexpr float ToFloat(std::uint8_t value) {
    return static_cast<float>(value - 128) * 0.0078125f;
}

/// "26%", with the decimal point of the device's language.
std::string ToPercentage(float value, int decimalPlaces = 0);

}  // namespace Orvane::Utils
