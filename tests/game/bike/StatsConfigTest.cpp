/*
 * Checks two calculations on the way from an inventory value to a race stat: limiting it around a
 * reference, and mapping it from the stats' range to a modifier's range.
 */
#include "game/bike/model/StatsConfig.h"

#include <gtest/gtest.h>

namespace Orvane::Race {
namespace {

TEST(StatsConfigTest, StatsAreLimitedAndMapped) {
    const CommonInventoryStatLimiter limiter{.InventoryStatLimitMin = -10,
                                             .InventoryStatLimitMax = 10};
    // Around 100 the result stays within 90 and 110. With a reference of 0 nothing is left of 40,
    // where a fixed distance of 10 would leave 10.
    const struct {
        std::uint32_t Value, Reference, Limited;
    } limits[] = {{150, 100, 110}, {50, 100, 90}, {105, 100, 105}, {40, 0, 0}};
    for (const auto& c : limits)
        EXPECT_EQ(limiter.Limit(c.Value, c.Reference), c.Limited) << c.Value;

    StatsConfig config{.StatsRangeMin = 10, .StatsRangeMax = 20};
    // Min above Max makes a falling range: 15 is halfway from 10 to 20 and gives 1.5, while 5 and
    // 99 are held to the ends.
    const StatModifier falling{.Range = {.Min = 2, .Max = 1}};
    EXPECT_EQ(config.GenerateRaceStat(5, falling), 2);
    EXPECT_EQ(config.GenerateRaceStat(15, falling), 1.5f);
    EXPECT_EQ(config.GenerateRaceStat(99, falling), 1);
    // A range without width can't be divided by; the result is then Min.
    config.StatsRangeMax = 10;
    EXPECT_EQ(config.GenerateRaceStat(15, falling), 2);
}

}  // namespace
}  // namespace Orvane::Race
