/*
 * Checks two sums on plain numbers, without a scene: how far something near the line of sight
 * fades, and how much room two bikes lack.
 */
#include "game/race_presentation/cameras/ClearSight.h"

#include <gtest/gtest.h>

#include "game/race_presentation/environment/SideBySide.h"

namespace Orvane::Race {
namespace {

TEST(ClearSight, OnlyWhoIsInTheWayFades) {
    // At z = -2 the line from Eye to Sought is 3/5 of the way along, so its height is 2 - 0.6 =
    // 1.4: the second case lies right on it.
    constexpr Engine::Vector3 Eye{0, 2, -5};
    constexpr Engine::Vector3 Sought{0, 1, 0};
    const struct {
        const char* Name;
        Engine::Vector3 Place;
        float Least, Most;
    } cases[] = {
        {"around the eye", {0, 1, -4}, 0, 0},
        {"between both", {0, 1.4f, -2}, 0, 0},
        {"beside the way", {1.5f, 1, -2}, 1, 1},
        {"beside the one that is looked for", {0.7f, 1, 0}, 1, 1},
        {"behind him", {0, 1, 3}, 1, 1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const float opacity = ClearSight::OpacityOf(c.Place, Eye, Sought);
        EXPECT_GE(opacity, c.Least);
        EXPECT_LE(opacity, c.Most);
    }
}

TEST(SideBySide, OnlyBikesInsideOneAnotherAreParted) {
    EXPECT_GT(SideBySide::MissingRoom(0, 0.1f), 0.5f);
    EXPECT_GT(SideBySide::MissingRoom(1.5f, -0.1f), 0.1f);
    EXPECT_EQ(SideBySide::MissingRoom(0, -0.8f), 0) << "beside one another";
    // The 0.8 that was enough above is too little once the third number is 0.6.
    EXPECT_GT(SideBySide::MissingRoom(0, -0.8f, 0.6f), 0.3f) << "deep in a bend";
    EXPECT_EQ(SideBySide::MissingRoom(2.2f, 0), 0) << "one behind the other";
}

}  // namespace
}  // namespace Orvane::Race
