/*
 * Steps a small flow of commands (a 2 s wait, an animation squeezed into 1.5 s and a counted call)
 * through simulated time and checks what has happened at chosen moments. BuildFlow makes the
 * objects anew and leaves three probes in the fixture: the animator, the component it moves and
 * the number of calls. The tests then start the list, or the animator helpers directly, let time
 * pass with FrameLoop::RunFor and read the probes. The chosen times lie just before or after the
 * moment at which a step ends, so a change to the wait or to a duration moves nearly every
 * expectation.
 */
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/commands/EventCommand.h"
#include "game/core/utils/AnimatorExtensions.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using Engine::CancellationSource;
using Engine::FrameLoop;
using Engine::Task;

// Rises to 6 within the 3 s of its animation.
class Curtain : public Engine::Component {
public:
    float Height = 0;

private:
    BOOST_DESCRIBE_CLASS(Curtain, (Component), (Height), (), ())
};
REGISTER_COMPONENT(Curtain);

// Intro lasts 3 s and rises by 2 a second, so the height shows both how far the animation is and
// how fast it plays. Idle holds 0 until a command starts Intro.
constexpr const char* Controller = R"({ "States": {
    "Idle": { "Curtain.Height": 0 },
    "Intro": { "Curtain.Height": { "0": 0, "3": 6, "Ease": "Linear" } } } })";

class CommandTest : public Engine::EngineTest {
protected:
    // The fields are spliced in directly behind the Commands list, so a text that isn't empty must
    // begin with a comma.
    CommandSequencer& BuildFlow(const std::string& fields = "") {
        Engine::Object& flow = Build(R"({ "name": "Flow", "Curtain": {}, "Animator": {},
            "CommandSequencer": { "Commands": ["Wait", "Animate", "Call"] )" +
                                     fields + R"(},
            "children": [
                { "name": "Wait", "WaitCommand": { "WaitTime": 2 } },
                { "name": "Animate", "PlayAnimationCommand":
                    { "Animator": "/", "AnimationName": "Intro", "AnimationDuration": 1.5 } },
                { "name": "Call", "EventCommand": {} } ] })");
        // Needed because some tests build several flows in one loop, and the calls of one case
        // must not count for the next.
        Calls = 0;
        flow.Find("Call")->Get<EventCommand>()->Executed.Add([this] { ++Calls; });
        Mover = flow.Get<Engine::Animator>();
        Mover->SetController(
            Engine::AnimatorController::Read(Engine::ParseContent(Controller), "test"));
        Moved = flow.Get<Curtain>();
        return *flow.Get<CommandSequencer>();
    }

    Engine::Ref<Engine::Animator> Mover;
    Engine::Ref<Curtain> Moved;
    int Calls = 0;
};

TEST_F(CommandTest, AwaitedCommandsRunOneAfterTheOther) {
    const Task<> run = BuildFlow().ExecuteAsync({}, true);
    FrameLoop::RunFor(1.9);
    // At 1.9 s the wait of 2 s still holds the list back, so the animation has not begun.
    EXPECT_EQ(Moved->Height, 0);
    FrameLoop::RunFor(0.1 + 0.75);
    // The 3 s of Intro are played in 1.5 s, at speed 2. After 0.75 s the clip stands at 1.5 s,
    // which is a height of 3.
    EXPECT_NEAR(Moved->Height, 3, 0.2f);
    EXPECT_EQ(Calls, 0);
    // This ends at 3.6 s, just past the 2 + 1.5 s of the wait and the animation. The animator has
    // its own speed back by then.
    FrameLoop::RunFor(0.85);
    EXPECT_EQ(Moved->Height, 6);
    EXPECT_EQ(Mover->Speed, 1);
    EXPECT_EQ(Calls, 1);
    EXPECT_TRUE(run.IsDone());
}

TEST_F(CommandTest, TheFieldsSayHowItRunsByItself) {
    // Expected after half a second: "at once" plays Intro at its own pace, 0.5 s * 2 = 1, while
    // "all started" plays it at double speed for its duration of 1.5 s, 0.5 s * 4 = 2. Neither
    // lets the wait delay the call. "in turn" is still inside the wait, so nothing has moved or
    // been called.
    const struct {
        const char* Name;
        const char* Fields;
        float Height;  // after half a second
        int Calls;
    } cases[] = {
        {"not at all", "", 0, 0},
        {"at once", R"(, "ExecuteAtStart": true)", 1, 1},
        {"all started", R"(, "ExecuteAtStart": true, "ExecuteAtAsync": true)", 2, 1},
        {"in turn", R"(, "ExecuteAtStart": true, "ExecuteAtAsync": true, "ExecuteAndAwait": true)",
         0, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        BuildFlow(c.Fields);
        FrameLoop::RunFor(0.5);
        EXPECT_NEAR(Moved->Height, c.Height, 0.1f);
        EXPECT_EQ(Calls, c.Calls);
    }
}

TEST_F(CommandTest, ACancellationEndsTheListWithoutAFailure) {
    // At 1 s the animation has not begun and never does. At 2.5 s it is half a second old and
    // would stand at 2, but a cancelled animation jumps to its end, 6. In both cases the call that
    // follows is left out.
    const struct {
        const char* Name;
        double At;  // seconds
        float Height;
    } cases[] = {{"in the wait", 1, 0}, {"in the animation: its end shows", 2.5, 6}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        CancellationSource skip;
        const Task<> run = BuildFlow().ExecuteAsync(skip.Token(), true);
        FrameLoop::RunFor(c.At);
        skip.Cancel();
        // The run gets one frame to notice the cancellation and finish.
        Frame();
        EXPECT_TRUE(run.IsDone());
        EXPECT_FALSE(run.HasFailed());
        EXPECT_EQ(Moved->Height, c.Height);
        EXPECT_EQ(Mover->Speed, 1);
        EXPECT_EQ(Calls, 0);
    }
}

TEST_F(CommandTest, TheListGoesOnWhenItsSceneGoes) {
    const Task<> run = BuildFlow().ExecuteAsync({}, true);
    FrameLoop::RunFor(2.5);
    // The animator sits on the root of the flow, so this takes the sequencer and all three
    // commands away in the middle of the animation. The run must still reach the call, which is
    // counted in the fixture and so can be read afterwards.
    Mover->GetObject().Destroy();
    FrameLoop::RunFor(0.1);
    EXPECT_TRUE(run.IsDone());
    EXPECT_EQ(Calls, 1);
}

TEST_F(CommandTest, OverlappingAnimationsLeaveTheAnimatorItsSpeed) {
    BuildFlow();
    // A speed other than 1 shows that the animator's earlier speed is restored, not a default.
    Mover->Speed = 0.5f;
    const Task<> first = Utils::PlayAsync(Mover, "Intro", 1);
    FrameLoop::RunFor(0.5);
    const Task<> second = Utils::PlayAsync(Mover, "Intro", 2);
    FrameLoop::RunFor(1);
    // The first play asks for 3 s in 1 s, speed 3, and the second for 3 s in 2 s, speed 1.5. The
    // first ends at 1 s, while the second still runs, and must not touch the speed. Only the end
    // of the second, at 2.5 s, brings back 0.5.
    EXPECT_EQ(Mover->Speed, 1.5f);
    FrameLoop::RunFor(1.1);
    EXPECT_TRUE(first.IsDone() && second.IsDone());
    EXPECT_EQ(Mover->Speed, 0.5f);
}

TEST_F(CommandTest, ATriggerIsWaitedForAsLongAsItsStateLasts) {
    BuildFlow();
    // Replaces the fixture's controller with one that has a trigger leading to Intro.
    Mover->SetController(Engine::AnimatorController::Read(Engine::ParseContent(R"({ "States": {
            "Idle": { "Curtain.Height": 0 },
            "Intro": { "Curtain.Height": { "0": 0, "3": 6 } } },
            "Triggers": { "Show": "Intro" } })",
                                                                               "test"),
                                                          "test"));
    CancellationSource skip;
    const Task<> shown = Utils::SetTriggerAsync(Mover, "Show");
    const Task<> skipped = Utils::SetTriggerAsync(Mover, "Show", 0, skip.Token());
    // Intro lasts 3 s: at 2.8 s the wait is still on, and at 3.1 s it is over. The cancelled wait
    // ends too, without counting as failed.
    FrameLoop::RunFor(2.8);
    EXPECT_FALSE(shown.IsDone());
    skip.Cancel();
    FrameLoop::RunFor(0.3);
    EXPECT_TRUE(shown.IsDone() && skipped.IsDone());
    EXPECT_FALSE(skipped.HasFailed());
}

TEST_F(CommandTest, AMissingCommandFailsWhereItWouldRun) {
    CommandSequencer& flow = BuildFlow();
    flow.GetObject().Find("Animate")->Destroy();
    // The synchronous run reaches the missing command at once and throws to its caller. The
    // awaited one gets there only after the 2 s wait, and its error stays in the task until Result
    // is asked for. Neither goes on to the call.
    EXPECT_THROW(flow.ExecuteSync(), Engine::Error);
    const Task<> run = flow.ExecuteAsync({}, true);
    EXPECT_FALSE(run.IsDone());
    FrameLoop::RunFor(2.1);
    EXPECT_THROW(run.Result(), Engine::Error);
    EXPECT_EQ(Calls, 0);
}

}  // namespace
}  // namespace Orvane
