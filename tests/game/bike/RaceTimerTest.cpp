/*
 * Feeds lap times into the timer by hand and checks the laps, the best one and the total,
 * including laps that end between two updates and races that are cut short.
 */
#include "game/bike/timers/RaceTimerData.h"

#include <gmock/gmock.h>

namespace Orvane::Race {
namespace {

using testing::ElementsAre;

TEST(RaceTimerTest, ItKeepsEachLap) {
    RaceTimerData timer;
    timer.InitTimer();
    EXPECT_EQ(timer.CurrentLap(), 1);
    // -1 stands for a time that does not exist yet.
    EXPECT_EQ(timer.BestTimer(), -1);
    EXPECT_EQ(timer.PenultimateLapTime(), -1);

    for (const float lap : {80.0f, 78.0f}) {
        timer.UpdateTimer(lap);
        timer.StoreAndResetTimer();
    }
    timer.UpdateTimer(10);
    timer.StopTimer();
    timer.UpdateTimer(5);
    // The 5 s after StopTimer do not count: the total is 80 + 78 + 10 = 168. Laps count from 1,
    // but the index of the best one from 0.
    EXPECT_EQ(timer.CurrentLap(), 3);
    EXPECT_EQ(timer.CurrentLapTime(), 10);
    EXPECT_EQ(timer.BestTimer(), 78);
    EXPECT_EQ(timer.BestTimerIndex(), 1);
    EXPECT_EQ(timer.PenultimateLapTime(), 78);
    EXPECT_EQ(timer.TotalTime(), 168);
}

TEST(RaceTimerTest, ALapEndsAtTheLineAndTheLastOneIsFollowedByNone) {
    RaceTimerData timer;
    timer.InitTimer();
    timer.UpdateTimer(80);
    // The argument is the time since the line was crossed. It is taken off this lap, 80 - 0.5 =
    // 79.5, and begins the next one, 0.5 + 78 = 78.5.
    timer.StoreAndResetTimer(0.5f);
    timer.UpdateTimer(78);
    EXPECT_EQ(timer.CurrentLapTime(), 78.5f);
    timer.StoreAndResetTimer(0.25f);
    timer.StopTimer();
    EXPECT_THAT(timer.LapTimers(), ElementsAre(79.5f, 78.25f, 0));
}

TEST(RaceTimerTest, ARaceThatIsCutShortAddsNoLapThatCouldBeTheBest) {
    RaceTimerData timer;
    timer.InitTimer();
    timer.ForceFinish(300, 3);
    EXPECT_THAT(timer.LapTimers(), ElementsAre(100, 100, 100));
    EXPECT_EQ(timer.CurrentLap(), 3);
    EXPECT_EQ(timer.BestTimer(), -1);

    timer.InitTimer();
    timer.UpdateTimer(140);
    timer.StoreAndResetTimer();
    timer.UpdateTimer(10);
    // What is left of the total is shared among the unfinished laps: (300 - 140) / 2 = 80, in
    // place of the 10 s already run. These laps are made up, so the best stays 140.
    timer.ForceFinish(300, 3);
    EXPECT_THAT(timer.LapTimers(), ElementsAre(140, 80, 80));
    EXPECT_EQ(timer.BestTimer(), 140);
    EXPECT_EQ(timer.BestTimerIndex(), 0);
}

}  // namespace
}  // namespace Orvane::Race
