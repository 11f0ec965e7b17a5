/*
 * Feeds a trail with pairs of distance and time and asks it back when a distance was reached.
 */
#include "game/race_presentation/hud/RaceTrail.h"

#include <gtest/gtest.h>

namespace Orvane::Race {
namespace {

TEST(RaceTrailTest, KnowsWhenARiderWasWhere) {
    RaceTrail trail;
    // Ten metres a second, then twenty; he stands for a moment in between.
    for (int i = 0; i <= 100; ++i)
        trail.Add(5 + static_cast<float>(i), static_cast<float>(i) / 10);
    trail.Add(105, 12);
    for (int i = 1; i <= 50; ++i)
        trail.Add(105 + 2 * static_cast<float>(i), 12 + static_cast<float>(i) / 10);

    struct Case {
        float Distance;
        std::optional<float> Time;
    };
    // 47 m is sample 42 of the first stretch, so 4.2 s; 155 m is sample 25 of the second, so 12 +
    // 2.5 s. Distances outside 5 to 205 have no time.
    const Case cases[] = {{4, std::nullopt}, {5, 0.0f},    {47, 4.2f},
                          {155, 14.5f},      {205, 17.0f}, {206, std::nullopt}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Distance);
        const std::optional<float> time = trail.TimeAt(c.Distance);
        ASSERT_EQ(time.has_value(), c.Time.has_value());
        if (time) EXPECT_NEAR(*time, *c.Time, 0.05f);
    }
}

}  // namespace
}  // namespace Orvane::Race
