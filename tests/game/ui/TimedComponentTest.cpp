/*
 * Starts timers, lets simulated time pass and checks what is displayed and how often the callbacks
 * run. A component holds one timer at a time, so a new start replaces the callback of the one
 * before.
 */
#include "game/ui/time/CountdownText.h"
#include "game/ui/time/ProgressBar.h"
#include "game/ui/time/RandomTimedComponent.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

using TimedComponentTest = EngineTest;

TEST_F(TimedComponentTest, ItShowsOneCountdownAtATime) {
    Object& object = Build(R"({ "name": "Time", "Label": {}, "Slider": {},
        "CountdownText": { "TextComponent": "/", "Duration": 3 }, "ProgressBar": { "From1To0": true, "Duration": 2 } })");
    auto& text = *object.Get<CountdownText>();
    std::string heard;
    text.StartTimer([&] { heard += "first "; });
    // 2.1 s are left and are rounded up to 3.
    FrameLoop::RunFor(0.9);
    EXPECT_EQ(object.Get<Label>()->Text, "3");
    // The count begins again at 3 and "first" is dropped. After 2.5 s the remaining 0.5 s shows as
    // 1.
    text.StartTimer([&] { heard += "second "; });
    FrameLoop::RunFor(2.5);
    EXPECT_EQ(object.Get<Label>()->Text, "1");
    text.ForceFinish();
    // The timer has already ended, so this calls nothing.
    text.ForceFinish();
    text.StartTimer([&] { heard += "third "; });
    text.StopTimer();
    FrameLoop::RunFor(4);
    EXPECT_EQ(heard, "second ");

    object.Get<ProgressBar>()->StartTimer();
    // A quarter of the 2 s has passed, which leaves 0.75 on the way from 1 to 0.
    FrameLoop::RunFor(0.5);
    EXPECT_NEAR(object.Get<Slider>()->Value(), 0.75f, 0.02f);
    FrameLoop::RunFor(2);
    EXPECT_EQ(object.Get<Slider>()->Value(), 0);
}

TEST_F(TimedComponentTest, ATimeThatNobodyForeseesKeepsItsLimits) {
    Object& object = Build(
        R"({ "name": "Time", "RandomTimedComponent": { "MinRandomDuration": 1, "MaxRandomDuration": 2 } })");
    Frame();
    auto& time = *object.Get<RandomTimedComponent>();
    int ends = 0;
    time.StartTimer([&] { ++ends; });
    FrameLoop::RunFor(0.9);
    EXPECT_EQ(ends, 0);
    // 2.1 s in total exceed the maximum of 2, so the end has come whatever duration was drawn.
    FrameLoop::RunFor(1.2);
    EXPECT_EQ(ends, 1);
}

}  // namespace
}  // namespace Orvane
