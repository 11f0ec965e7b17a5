/*
 * Fixed seeds make these draws repeat from run to run, so exact values and statistical bounds can
 * both be tested without chance failures.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <climits>
#include <vector>

namespace Engine {
namespace {

TEST(Random, TheSequenceOfASeedIsFrozen) {
    Random random(20260701);
    std::vector<int> drawn;
    for (int i = 0; i < 8; ++i)
        drawn.push_back(random.Integer(0, 1000));
    EXPECT_EQ(drawn, (std::vector<int>{890, 986, 538, 609, 974, 820, 705, 251}));
}

TEST(Random, DrawsStayInRangeAndReachBothEnds) {
    Random random(1);
    std::vector<int> counts(6);
    for (int i = 0; i < 60'000; ++i)
        ++counts.at(random.Integer(-3, 3) + 3);
    const auto [least, most] = std::ranges::minmax(counts);
    EXPECT_GT(least, 9'500);
    EXPECT_LT(most, 10'500);

    EXPECT_EQ(random.Integer(5, 5), 5);
    // The upper bound is never drawn, except when both bounds are equal. The width of this range
    // does not fit into an int.
    EXPECT_LT(random.Integer(INT_MIN, INT_MAX), INT_MAX);

    float lowest = 1;
    float highest = -1;
    for (int i = 0; i < 10'000; ++i) {
        const float drawn = random.Float(-0.5f, 0.5f);
        lowest = std::min(lowest, drawn);
        highest = std::max(highest, drawn);
    }
    EXPECT_GE(lowest, -0.5f);
    EXPECT_LE(highest, 0.5f);
    EXPECT_LT(lowest, -0.499f);
    EXPECT_GT(highest, 0.499f);
}

TEST(Random, TheSystemsBytesDiffer) {
    EXPECT_NE(SystemRandomBytes(16), SystemRandomBytes(16));
}

}  // namespace
}  // namespace Engine
