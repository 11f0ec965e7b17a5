/*
 * Checks the picture of distances made from an outline: its size, the value of single pixels, and
 * that overlapping parts count as one shape. Both tests draw their outlines by hand, so the
 * expected distances can be worked out on paper.
 */
#include "engine/ui/text/DistanceField.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

void AddBox(Outline& outline, Vector2 min, Vector2 max) {
    outline.MoveTo(min);
    outline.LineTo({max.X, min.Y});
    outline.LineTo(max);
    outline.LineTo({min.X, max.Y});
    outline.Close();
}

TEST(DistanceField, MeasuresFromTheOutline) {
    Outline box;
    AddBox(box, {0, 0}, {20, 10});
    // The 4 is the reach in pixels on each side: 20 + 2 × 4 = 28 wide, 10 + 2 × 4 = 18 high, and
    // the outline's (0, 0) lands on (4, 4).
    const DistanceField field = DistanceField::Of(box, 4);
    EXPECT_EQ(field.Width, 28);
    EXPECT_EQ(field.Height, 18);
    EXPECT_EQ(field.Origin, Vector2(4, 4));
    const struct {
        const char* Name;
        int X;
        int Y;
        float Inside;  // pixels from the pixel's centre to the outline
    } cases[] = {
        {"just inside", 4, 9, 0.5f}, {"just outside", 3, 9, -0.5f},
        {"deep inside", 14, 9, 4},   {"near the top", 14, 5, 1.5f},
        {"far outside", 0, 0, -4},   {"off a corner", 2, 2, -2.1213f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const int value = field.Pixels[static_cast<std::size_t>(c.Y * field.Width + c.X)];
        // The outline itself is 0.5 and 8 is twice the reach, so distances end at ±4. Pixel (2, 2)
        // has its centre 1.5 beyond two edges, which makes -2.1213.
        EXPECT_NEAR(value, (0.5f + c.Inside / 8) * 255, 1);
    }
}

TEST(DistanceField, OverlappingPartsAreOneShape) {
    Outline cross;
    AddBox(cross, {0, 10}, {30, 20});
    AddBox(cross, {10, 0}, {20, 30});
    Outline same;
    same.MoveTo({0, 10});
    for (const Vector2 corner : {Vector2{10, 10},
                                 {10, 0},
                                 {20, 0},
                                 {20, 10},
                                 {30, 10},
                                 {30, 20},
                                 {20, 20},
                                 {20, 30},
                                 {10, 30},
                                 {10, 20},
                                 {0, 20}})
        same.LineTo(corner);
    same.Close();
    // Edges inside the cross must not count: at its middle they are 5 away but the nearest real
    // corner is 7.07, and a reach of 9 keeps both values apart.
    EXPECT_EQ(DistanceField::Of(cross, 9).Pixels, DistanceField::Of(same, 9).Pixels);
}

}  // namespace
}  // namespace Engine
