/*
 * Checks how values closer than a given distance are moved apart while they keep their order.
 */
#include <gtest/gtest.h>

#include "game/race_presentation/results/DuelResultsPositionGraph.h"

namespace Orvane::Race::DuelResults {
namespace {

TEST(PositionGraphTest, PlacesNearOneAnotherMoveApart) {
    struct Case {
        const char* Name;
        std::vector<float> Values;
        std::vector<float> Spread;
    };
    // In the last case all four become one group around their mean, 34 / 4 = 8.5, at 5 and 15 to
    // either side.
    const Case cases[] = {
        {"none", {}, {}},
        {"far enough", {30, 10, 0}, {30, 10, 0}},
        {"two", {22, 20}, {26, 16}},
        {"a group that meets another", {20, 12, 0, 2}, {23.5f, 13.5f, -6.5f, 3.5f}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Name);
        std::vector<float> values = c.Values;
        SpreadOut(values, 10);
        EXPECT_EQ(values, c.Spread);
    }
}

}  // namespace
}  // namespace Orvane::Race::DuelResults
