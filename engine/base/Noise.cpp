/*
 * Makes gradient noise: each of the four grid crossings around a point has a slope, which gives a
 * height at the point, and the heights are blended across and then upwards. Nothing is stored
 * between calls.
 */
#include "engine/base/Noise.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <iterator>

namespace Engine {
namespace {

// A slope for each crossing of the grid, chosen by mixing its coordinates.
Vector2 SlopeAt(std::int32_t x, std::int32_t y) {
    constexpr float diagonal = 0.70710678f;
    static constexpr Vector2 slopes[] = {
        {1, 0},  {diagonal, diagonal},   {0, 1},  {-diagonal, diagonal},
        {-1, 0}, {-diagonal, -diagonal}, {0, -1}, {diagonal, -diagonal}};
    // Unsigned, so that the products may overflow and wrap; with signed numbers that would be
    // undefined.
    std::uint32_t mixed =
        static_cast<std::uint32_t>(x) * 0x9e3779b1u ^ static_cast<std::uint32_t>(y) * 0x85ebca77u;
    mixed = (mixed ^ (mixed >> 15)) * 0xc2b2ae3du;
    // The remainder by eight keeps just the lowest three bits, so the shifts bring higher bits
    // down into them first.
    return slopes[(mixed ^ (mixed >> 13)) % std::size(slopes)];
}

// Runs from 0 to 1, with 0.5 staying 0.5. Its slope and curvature are zero at both ends, so
// neighbouring cells join without a crease.
float Smoothed(float share) {
    return share * share * share * (share * (share * 6 - 15) + 10);
}

float Between(float a, float b, float share) {
    return a + (b - a) * share;
}

}  // namespace

float SmoothNoise(Vector2 point) {
    const Vector2 corner{std::floor(point.X), std::floor(point.Y)};
    // By way of 64 bits, coordinates beyond 32 bits wrap around; converting such a float directly
    // would be undefined.
    const auto x = static_cast<std::int32_t>(static_cast<std::int64_t>(corner.X));
    const auto y = static_cast<std::int32_t>(static_cast<std::int64_t>(corner.Y));
    const Vector2 in = point - corner;
    const auto hill = [&](int right, int up) {
        const Vector2 slope = SlopeAt(x + right, y + up);
        return slope.X * (in.X - static_cast<float>(right)) +
               slope.Y * (in.Y - static_cast<float>(up));
    };
    const float across = Smoothed(in.X);
    const float low = Between(hill(0, 0), hill(1, 0), across);
    const float high = Between(hill(0, 1), hill(1, 1), across);
    // Hills of unit slopes reach 0.71 at most.
    return std::clamp(0.5f + Between(low, high, Smoothed(in.Y)) * 0.70710678f, 0.0f, 1.0f);
}

}  // namespace Engine
