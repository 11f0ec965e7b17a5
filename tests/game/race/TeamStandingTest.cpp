/*
 * Checks that Beats() compares points first, then the sum of the places, then the best place, and
 * that a standing does not beat its equal.
 */
#include "game/race/results/TeamStanding.h"

#include <gtest/gtest.h>

namespace Orvane::Race {
namespace {

TEST(TeamStandingTest, PointsDecideThenThePlacesTogetherThenTheBestOne) {
    // With 13 points each, 3 + 5 = 8 beats 2 + 22 = 24; where both sums are 8, the 2 beats the 3.
    constexpr struct {
        const char* Name;
        TeamStanding Better, Worse;
    } cases[] = {
        {"more points", {20, 9, 9}, {19, 1, 2}},
        {"better places", {13, 3, 5}, {13, 2, 22}},
        {"the best place", {13, 2, 6}, {13, 5, 3}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        EXPECT_TRUE(c.Better.Beats(c.Worse));
        EXPECT_FALSE(c.Worse.Beats(c.Better));
        EXPECT_FALSE(c.Better.Beats(c.Better));
    }
}

}  // namespace
}  // namespace Orvane::Race
