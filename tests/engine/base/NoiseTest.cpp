/*
 * Walks SmoothNoise along a straight line in steps of 0.01 and keeps the extremes, so one pass
 * checks range, spread and smoothness.
 */
#include "engine/base/Noise.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

TEST(Noise, IsSmoothAndUsesItsRange) {
    float least = 1, most = 0, steepest = 0;
    float before = SmoothNoise({-50, 0.3f});
    for (int i = 1; i < 10000; ++i) {
        const float value = SmoothNoise({-50 + 0.01f * static_cast<float>(i), 0.3f});
        least = std::min(least, value);
        most = std::max(most, value);
        // Samples lie 0.01 apart, so the bound of 0.03 caps the slope near 3 per unit.
        steepest = std::max(steepest, std::abs(value - before));
        before = value;
    }
    EXPECT_GE(least, 0);
    EXPECT_LT(least, 0.3f);
    EXPECT_LE(most, 1);
    EXPECT_GT(most, 0.7f);
    EXPECT_LT(steepest, 0.03f);
}

}  // namespace
}  // namespace Engine
