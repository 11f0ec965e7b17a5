/*
 * Checks a timed blend between two values, forwards and backwards, and how it ends when stopped
 * early.
 */
#include "game/core/timer/Transition.h"

#include "support/EngineTest.h"

namespace Orvane::Timer {
namespace {

using namespace Engine;

using TransitionTest = EngineTest;

TEST_F(TransitionTest, ItArrivesExactlyInBothDirections) {
    float value = -1;
    Transition<float> way(
        1, [] { return 10.0f; }, [] { return 20.0f; }, [&](float v) { value = v; },
        [](float a, float b, float t) { return a + (b - a) * t; });
    way.Start(false);
    FrameLoop::RunFor(0.5);
    EXPECT_NEAR(value, 15, 0.3f);
    // Starting backwards begins at 20 and not at the 15 reached, so 0.9 s later the value is near
    // 11.
    way.Start(true);  // again, from its full time
    FrameLoop::RunFor(0.9);
    EXPECT_NEAR(value, 11, 0.3f);
    FrameLoop::RunFor(0.2);
    EXPECT_EQ(value, 10);
    way.Start(false);
    // Stopping with false leaves the value alone; with true it jumps to the end of the last
    // direction, even when already stopped.
    way.Stop(false);
    FrameLoop::RunFor(1.5);
    EXPECT_EQ(value, 10);
    way.Stop(true);
    EXPECT_EQ(value, 20);
    way.Start(true);
    way.Dispose(true);
    EXPECT_EQ(value, 10);
}

}  // namespace
}  // namespace Orvane::Timer
