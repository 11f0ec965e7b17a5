/*
 * Runs countdown, countup and looping timers through the real frame loop with a fixed frame length
 * and checks values, events and lifetime. A started timer is held and updated by the loop, so the
 * tests mostly start it, run frames and read what the listeners collected. Misuse is reported as a
 * problem text rather than thrown, and TakeProblems fetches those texts.
 */
#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/base/TaskLoop.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/core/timer/CountupTimer.h"
#include "game/core/timer/LoopingTimer.h"
#include "support/EngineTest.h"

namespace Orvane::Timer {
namespace {

using Engine::FrameLoop;
using Engine::MakeShare;
using Engine::Share;
using testing::ElementsAre;
using testing::FloatNear;

constexpr double FrameTime = 0.0625;  // exact in binary, so that sums are too

class TimerTest : public Engine::EngineTest {
protected:
    void Frames(int count) {
        for (int i = 0; i < count; ++i)
            FrameLoop::RunFrame(FrameTime);
    }
};

TEST_F(TimerTest, ACountdownFollowsTheTimeScaleAndStopsByItself) {
    std::vector<float> times;
    int stops = 0;
    {
        const auto timer = MakeShare<CountdownTimer>(0.25f);
        // The listeners take a bare pointer, because a share captured here would make the timer
        // hold itself and never be freed.
        timer->OnTimerUpdate.Add([&, t = timer.Get()] { times.push_back(t->RemainingTime()); });
        timer->OnTimerStop.Add([&, t = timer.Get()] {
            EXPECT_FALSE(t->IsRunning());
            EXPECT_EQ(t->Progress(), 0);
            ++stops;
        });
        timer->Start();
    }  // the running timer needs nobody to hold it
    // A scale of 0 still raises the update, with no time passed, which gives the first 0.25. Then
    // each frame takes 0.0625 * 1.5 = 0.09375 until the value drops below zero. The last two of
    // the five frames add nothing, as the timer has stopped.
    Engine::Time::SetScale(0);
    Frames(1);
    Engine::Time::SetScale(1.5f);
    Frames(5);
    EXPECT_THAT(times, ElementsAre(0.25f, 0.15625f, 0.0625f, -0.03125f));
    EXPECT_EQ(stops, 1);
}

TEST_F(TimerTest, StartStopPauseAndResume) {
    const auto timer = MakeShare<CountupTimer>();
    int stops = 0;
    timer->OnTimerStop.Add([&] { ++stops; });
    timer->Start();
    Frames(2);
    // Starting twice only reports a problem and keeps the 0.125 s counted so far.
    timer->Start();
    timer->Pause();
    // Stopping a paused timer does nothing: no stop is raised, and Resume goes on from 0.125 to
    // 0.25.
    timer->Stop();
    Frames(2);
    timer->Resume();
    Frames(2);
    EXPECT_EQ(timer->RemainingTime(), 0.25f);
    timer->Stop();
    // Reset is refused once the timer is stopped, so the value stays at 0.25.
    timer->Reset();
    Frames(1);
    EXPECT_EQ(timer->RemainingTime(), 0.25f);
    EXPECT_EQ(stops, 1);
    EXPECT_THAT(TakeProblems(), ElementsAre("Timer is already running. Cannot start again.",
                                            "Timer is not running. Cannot reset."));
}

TEST_F(TimerTest, ALoopReportsEachCycle) {
    // A count of 0 means no end, and the remaining cycles then run below zero. With 3 the timer
    // stops itself when none are left.
    const struct {
        const char* Name;
        int Count;
        std::vector<int> Cycles;
        bool RunsOn;
    } cases[] = {{"three", 3, {2, 1, 0}, false}, {"endless", 0, {-1, -2, -3, -4}, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        std::vector<int> cycles;
        const auto timer = MakeShare<LoopingTimer>(0.1f, c.Count);
        timer->OnCycleCompleted.Add([&] { cycles.push_back(timer->RemainingCycles()); });
        timer->Start();
        Frames(8);
        EXPECT_EQ(cycles, c.Cycles);
        EXPECT_EQ(timer->IsRunning(), c.RunsOn);
        // The endless timer would run on while its listener refers to locals of this round.
        timer->Dispose();
    }
    const auto skipped = MakeShare<LoopingTimer>(10.0f, 3);
    int cycles = 0;
    skipped->OnCycleCompleted.Add([&] { ++cycles; });
    skipped->Start();
    // The three cycles of 10 s are all reported within this call, without a frame.
    skipped->FastForward();
    EXPECT_EQ(cycles, 3);
    EXPECT_FALSE(skipped->IsRunning());
}

TEST_F(TimerTest, ListenersMayStartStopAndFailInTheWalk) {
    const auto first = MakeShare<CountupTimer>();
    const auto failing = MakeShare<CountupTimer>();
    const auto last = MakeShare<CountupTimer>();
    const auto late = MakeShare<CountupTimer>();
    for (const auto& timer : {first, failing, last})
        timer->Start();
    failing->OnTimerUpdate.Add([] { throw Engine::Error("flat tyre"); });
    last->OnTimerUpdate.Add([&] {
        // The first timer is stopped before its turn in the walk, so it never counts a frame. The
        // late one joins during the walk and gets its first update in the next frame, so it ends
        // one frame behind: 0.0625 against 0.125.
        first->Stop();
        if (!late->IsRunning()) late->Start();
    });
    Frames(1);
    EXPECT_EQ(first->RemainingTime(), 0);  // the walk comes from the last one
    EXPECT_EQ(late->RemainingTime(), 0);
    Frames(1);
    EXPECT_EQ(last->RemainingTime(), 0.125f);
    EXPECT_EQ(late->RemainingTime(), 0.0625f);
    // The failing listener is reported once per frame, and the timers after it in the walk are
    // still served.
    EXPECT_THAT(TakeProblems(), ElementsAre("a timer: flat tyre", "a timer: flat tyre"));
}

TEST_F(TimerTest, EndsWithItsOwner) {
    struct Holder : Engine::Owner {};
    auto owner = std::make_unique<Holder>();
    const auto timer = MakeShare<LoopingTimer>(*owner, 0.1f, 0);
    int steps = 0;
    timer->OnTimerFixedUpdate.Add([&] { ++steps; });
    timer->Start();
    Frames(1);
    EXPECT_EQ(steps, 3);  // physics steps of 0.02 s
    owner.reset();
    // With the owner gone, a new start does not bring the timer back. The single share left is the
    // one held by this test, so the loop has let go of it.
    timer->Start();
    Frames(1);
    EXPECT_FALSE(timer->IsRunning());
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(timer->Shares(), 1u);
}

TEST_F(TimerTest, WaitingForItTakesRealTime) {
    const auto timer = MakeShare<CountdownTimer>(0.25f);
    timer->Start();
    timer->Pause();
    Engine::CancellationSource source;
    const Engine::Task<> wait = timer->AsyncWaitForCompletion();
    const Engine::Task<> cancelled = timer->AsyncWaitForCompletion(source.Token());
    source.Cancel();
    // The wait counts its own 0.25 s, four frames, although the timer is paused. Three frames are
    // 0.1875 s, too few.
    Frames(3);
    EXPECT_FALSE(wait.IsDone());
    EXPECT_THROW(cancelled.Result(), Engine::Cancelled);
    Frames(1);
    EXPECT_TRUE(wait.IsDone());
}

}  // namespace
}  // namespace Orvane::Timer
