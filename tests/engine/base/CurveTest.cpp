/*
 * Checks what a Curve gives on, between and outside its keys, and that it survives a trip through
 * JSON. Curves come from JSON, from keys with slopes and from the ready-made shapes.
 */
#include "engine/base/Curve.h"

#include <gtest/gtest.h>

#include <limits>

namespace Engine {
namespace {

constexpr float Never = std::numeric_limits<float>::infinity();

TEST(CurveTest, RunsThroughItsKeysAndHoldsOutside) {
    // The keys are out of order on purpose; reading has to sort them by time.
    const Curve torque = FromJson<Curve>("[[6, 1], [0, 0.4], [9, 0.7]]");
    // A key is time, value, slope before and slope after. An infinite slope after it holds its
    // value until the next key.
    const Curve stepped({{0, 2, 0, Never}, {1, 5, 0, 0}});
    const Curve slope({{0, 0, 0, 0}, {1, 1, 2, 2}});
    const struct {
        const char* Name;
        const Curve& Shape;
        float Time;
        float Value;
    } cases[] = {
        {"without keys", {}, 3, 0},
        {"before the first key", torque, -1, 0.4f},
        {"on a key", torque, 6, 1},
        {"after the last key", torque, 10, 0.7f},
        {"smooth, a quarter in", Curve::Smooth(), 0.25f, 0.15625f},
        {"straight", Curve::Straight(1, 10, 3, 20), 1.5f, 12.5f},
        {"held up to the next key", stepped, 0.99f, 2},
        {"from rest to a slope of 2", slope, 0.5f, 0.25f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // Smooth gives 3t² - 2t³, at a quarter 0.1875 - 0.03125 = 0.15625.
        EXPECT_NEAR(c.Shape.At(c.Time), c.Value, 1e-5f);
    }
    // A smooth line through keys can swing past the highest one, which this rules out.
    for (float time = 0; time < 9; time += 0.1f)
        EXPECT_LE(torque.At(time), 1.0f) << "beyond its top at " << time;
    EXPECT_EQ(FromJson<Curve>(ToJson(torque)), torque);
}

}  // namespace
}  // namespace Engine
