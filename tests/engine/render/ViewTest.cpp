/*
 * Tests how a view turns points of the world into places on the screen, and how the reach of its
 * lens depends on the shape of the picture.
 */
#include <gtest/gtest.h>

#include "engine/render/World.h"

namespace Engine {
namespace {

TEST(View, ShowsThePointsWhereTheyAre) {
    View view;
    view.Place =
        Matrix4::Pose({10, 0, 0}, Quaternion::Euler(0, 90, 0), {2, 2, 2});  // looks to the right
    view.FieldOfView = 90;
    view.MeantAspect = 0.5f;
    const struct {
        const char* Name;
        Vector3 Point;
        float X, Y;  // on the screen, -1 to 1
        bool IsInFront;
    } cases[] = {
        {"ahead", {15, 0, 0}, 0, 0, true},
        {"its right is behind the world", {15, 0, -5}, 2, 0, true},
        {"above", {15, 5, 0}, 0, 1, true},
        {"behind", {5, 0, 0}, 0, 0, false},
    };
    // The camera looks along +x from x = 10, so the points in front are 5 away. At 90 degrees it
    // sees 5 up and, with an aspect of 0.5, 2.5 sideways: y = 5 gives 5 / 5 = 1, and z = -5 gives
    // 5 / 2.5 = 2.
    const Matrix4 toClip = view.ToClip(0.5f);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // The matrix is stored by columns, so a row takes every fourth value. Row 3 is w: its sign
        // tells front from behind, and x and y are divided by it.
        const auto row = [&](int i) {
            return toClip.M[i] * c.Point.X + toClip.M[4 + i] * c.Point.Y +
                   toClip.M[8 + i] * c.Point.Z + toClip.M[12 + i];
        };
        EXPECT_EQ(row(3) > 0, c.IsInFront);
        if (!c.IsInFront) continue;
        EXPECT_NEAR(row(0) / row(3), c.X, 1e-5f);
        EXPECT_NEAR(row(1) / row(3), c.Y, 1e-5f);
    }
}

TEST(View, ATallPictureShowsAsMuchFromSideToSide) {
    // Reach times aspect is the reach sideways. To keep it from 9:16 to 9:19.5, LensReach must
    // grow by 19.5 / 16, about 1.22.
    const auto side = [](float aspect) { return LensReach(60, aspect) * aspect; };
    EXPECT_FLOAT_EQ(side(9 / 19.5f), side(9 / 16.0f));
    EXPECT_FLOAT_EQ(LensReach(60, 9 / 16.0f), LensReach(60, 2)) << "wide ones keep their height";
}

}  // namespace
}  // namespace Engine
