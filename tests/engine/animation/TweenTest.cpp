/*
 * Tests tweens and sequences by driving the frame loop by hand and reading back what they wrote to
 * an object or a gauge. A test starts a tween on the fixture's object, lets a chosen stretch of
 * time pass, then compares values, callbacks and handles with numbers worked out beforehand. Many
 * callbacks write to locals of the test, so a tween that would outlive those locals has to be
 * ended first.
 */
#include "engine/animation/Tweens.h"

#include "engine/animation/Sequence.h"
#include "engine/scene/Register.h"
#include "engine/scene/Script.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class Gauge : public Component {
public:
    float Value = 0;
    void Show(float value) { Value = value; }

private:
    BOOST_DESCRIBE_CLASS(Gauge, (Component), (Value), (), ())
};
REGISTER_COMPONENT(Gauge);

class TweenTest : public EngineTest {
protected:
    // A frame of any length; frames of the loop itself are never longer than a tenth of a second.
    void Pass(float seconds) {
        // Whole tenths go first and the rest last: 0.25 seconds becomes frames of 0.1, 0.1 and
        // about 0.05. Up to 0.1 the loop is skipped and a single frame does it all.
        for (; seconds > 0.1f; seconds -= 0.1f)
            FrameLoop::RunFrame(0.1);
        FrameLoop::RunFrame(seconds);
    }

    Object& Thing = Object::Create("Thing");
    Gauge& Dial = Thing.Add<Gauge>();
};

TEST_F(TweenTest, EasesStartAndEndExactlyAndRunAsNamed) {
    const struct {
        Ease Kind;
        float AtQuarter;
        float AtHalf;
    } cases[] = {
        {Ease::Linear, 0.25f, 0.5f},
        {Ease::InSine, 0.0761205f, 0.2928932f},
        {Ease::OutSine, 0.3826834f, 0.7071068f},
        {Ease::InQuad, 0.0625f, 0.25f},
        {Ease::OutQuad, 0.4375f, 0.75f},
        {Ease::InOutQuad, 0.125f, 0.5f},
        {Ease::OutCubic, 0.578125f, 0.875f},
        {Ease::InOutCubic, 0.0625f, 0.5f},
        {Ease::InQuart, 0.00390625f, 0.0625f},
        {Ease::OutQuint, 0.7626953f, 0.96875f},
        {Ease::InBack, -0.0640625f, -0.0875f},
        {Ease::OutBack, 0.8171875f, 1.0875f},
    };
    // InBack and OutBack pin down the overshoot. Their numbers fit 2.7t³ - 1.7t²: at a half that
    // is 0.3375 - 0.425 = -0.0875, which OutBack mirrors to 1.0875. The more usual 1.70158 in
    // place of 1.7 would miss by about 0.0002, beyond the tolerance.
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.Kind));
        const Easing easing(c.Kind);
        EXPECT_EQ(easing.At(0), 0);
        EXPECT_EQ(easing.At(1), 1);
        EXPECT_NEAR(easing.At(0.25f), c.AtQuarter, 1e-5f);
        EXPECT_NEAR(easing.At(0.5f), c.AtHalf, 1e-5f);
    }
}

TEST_F(TweenTest, RoundsRestartTurnBackOrGoOn) {
    const struct {
        const char* Name;
        Repeat Kind;
        int Rounds;
        float After[4];  // half seconds; a round lasts one second
        bool IsRunningThen;
    } cases[] = {
        {"once", Repeat::Restart, 1, {5, 10, 10, 10}, false},
        {"again", Repeat::Restart, 2, {5, 0, 5, 10}, false},
        {"back and forth", Repeat::BackAndForth, 2, {5, 10, 5, 0}, false},
        {"on and on", Repeat::Incremental, TweenOptions::Endless, {5, 10, 15, 20}, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const Tween tween =
            Tweens::Change(Dial, 0.0f, 10.0f, 1, [&](float value) { Dial.Show(value); },
                           {.Ease = Ease::Linear, .Rounds = c.Rounds, .Repeat = c.Kind});
        for (const float expected : c.After) {
            // Eight frames of 0.0625 add up to half a second without rounding, so the second and
            // fourth checks fall right on the end of a round. With a round left, Restart already
            // shows the new start there, hence the 0 in "again"; after the last round it stays at
            // 10.
            for (int i = 0; i < 8; ++i)
                FrameLoop::RunFrame(0.0625);
            EXPECT_NEAR(Dial.Value, expected, 1e-4f);
        }
        EXPECT_EQ(tween.IsRunning(), c.IsRunningThen);
        tween.Stop();
    }
}

TEST_F(TweenTest, TurnsAreNotWrapped) {
    Thing.SetLocalRotation(Quaternion::Euler(0, 350, 0));
    const Tween spin = Tweens::SpinBy(Thing, -1260, 1, {.Ease = Ease::Linear});
    float turned = 0;
    Quaternion last = Thing.LocalRotation();
    // Adding up the angles of single frames counts whole turns, which the final rotation can't
    // show. It works while a frame turns less than 180 degrees; a tenth of a second makes 126.
    while (spin.IsRunning()) {
        Frame();
        turned += AngleBetween(last, Thing.LocalRotation());
        last = Thing.LocalRotation();
    }
    EXPECT_NEAR(turned, 1260, 1);
    EXPECT_NEAR(Thing.LocalRotation().EulerAngles().Y, 170, 0.1f);

    // The goal of 890 degrees looks the same as the present 170, so a turn by the shortest way
    // would not move at all. Two full turns a second make 180 degrees in a quarter, from 170 to
    // 350.
    Tweens::TurnTo(Thing, {0, 170 + 720, 0}, 1, {.Ease = Ease::Linear});
    Pass(0.25f);
    EXPECT_NEAR(Thing.LocalRotation().EulerAngles().Y, 350, 0.1f);
}

TEST_F(TweenTest, APunchSwingsAndEndsWhereItBegan) {
    Thing.SetLocalScale({1, 2, 3});
    const Tween punch = Tweens::PunchScale(Thing, {0.2f, 0.2f, 0.2f}, 0.5f, {.Elasticity = 0.5f});
    float least = 1;
    float most = 1;
    while (punch.IsRunning()) {
        Frame();
        least = std::min(least, Thing.LocalScale().X);
        most = std::max(most, Thing.LocalScale().X);
    }
    EXPECT_GT(most, 1.1f);
    EXPECT_LT(least, 0.98f);
    EXPECT_GT(least, 0.9f);
    EXPECT_EQ(Thing.LocalScale(), Vector3(1, 2, 3));
}

TEST_F(TweenTest, StoppingStaysAndCompletingJumpsToTheEnd) {
    std::string heard;
    // Gives each case the same beginning: an empty record, the object at the origin and 0.1
    // seconds of a linear move by 10 units, which leaves X at 1. In the table an X of 1 therefore
    // means it stayed, and 10 that it jumped to the end.
    const auto start = [&](int rounds) {
        heard.clear();
        Thing.SetLocalPosition({});
        const Tween tween = Tweens::MoveTo(Thing, {10, 0, 0}, 1,
                                           {.Ease = Ease::Linear,
                                            .Rounds = rounds,
                                            .OnCompleted = [&] { heard += "completed "; },
                                            .OnEnded = [&] { heard += "ended "; }});
        FrameLoop::RunFrame(0.1);
        return tween;
    };
    const struct {
        const char* Name;
        int Rounds;
        std::function<void(const Tween&)> Do;
        float X;
        const char* Heard;
    } cases[] = {
        {"stop", 1, [](const Tween& tween) { tween.Stop(); }, 1, "ended "},
        {"complete", 1, [](const Tween& tween) { tween.Complete(); }, 10, "completed ended "},
        {"complete quietly", 1, [](const Tween& tween) { tween.CompleteQuietly(); }, 10, ""},
        {"complete an endless one", -1, [](const Tween& tween) { tween.Complete(); }, 1, "ended "},
        {"stop all of the target", 1, [&](const Tween&) { Tweens::Stop(Thing); }, 1, "ended "},
        {"complete all of the target", 1, [&](const Tween&) { Tweens::Complete(Thing); }, 10,
         "completed ended "},
        {"complete all of another", 1, [&](const Tween&) { Tweens::Complete(Dial); }, 1, ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const Tween tween = start(c.Rounds);
        c.Do(tween);
        EXPECT_NEAR(Thing.LocalPosition().X, c.X, 1e-5f);
        EXPECT_EQ(heard, c.Heard);
        // Comes after the checks because stopping may still add to `heard`. The last case leaves
        // its tween running, with callbacks that refer to locals of this test.
        tween.Stop();
    }
}

TEST_F(TweenTest, DiesSilentlyWithItsTargetAndItsOwner) {
    int calls = 0;
    const TweenOptions options{.OnStep = [&](float) { ++calls; },
                               .OnCompleted = [&] { ++calls; },
                               .OnEnded = [&] { ++calls; }};
    Object& other = Object::Create("Other");
    TweenOptions owned = options;
    owned.Owner = &Dial;
    const Tween withTarget = Tweens::ScaleTo(Thing, 2, 1, options);
    const Tween withOwner = Tweens::ScaleTo(other, 2, 1, owned);
    // One tween loses its target here and the other its owner, for Dial sits on Thing while
    // `other` lives on. No frame has run yet, so `other` must keep its scale of one.
    Thing.Destroy();
    Pass(1.2f);
    EXPECT_EQ(calls, 0);
    EXPECT_FALSE(withTarget.IsRunning());
    EXPECT_FALSE(withOwner.IsRunning());
    EXPECT_EQ(other.LocalScale(), Vector3::One);
    EXPECT_EQ(withTarget.Duration(), 1);
    EXPECT_EQ(Tweens::CountRunning(), 0);
}

TEST_F(TweenTest, ACallbackMayReplaceItsOwnTween) {
    Tween tween;
    const std::string text = "what the callback holds";
    std::string seen;
    // `tween` is captured by reference so that the callback can replace the very tween that is
    // calling it. `text` is a copy inside the callback and is read last, so the callback must stay
    // alive until it returns, though its tween is already stopped.
    tween = Tweens::MoveToX(Thing, 5, 1, {.OnStep = [&, text](float) {
                                tween.Stop();
                                tween = Tweens::MoveToX(Thing, -5, 0.1f);
                                seen = text;
                            }});
    Pass(0.3f);
    EXPECT_EQ(seen, text);
    EXPECT_EQ(Thing.LocalPosition().X, -5);
}

TEST_F(TweenTest, UnscaledOnesRunWhileTheGameStands) {
    Time::SetScale(0);
    Tweens::MoveToX(Thing, 5, 0.2f, {.IsUnscaled = true});
    Tweens::ScaleTo(Thing, 2, 0.2f);
    Pass(0.3f);
    EXPECT_EQ(Thing.LocalPosition().X, 5);
    EXPECT_EQ(Thing.LocalScale(), Vector3::One);
}

TEST_F(TweenTest, ALongFramePassesTheStepsOfASequenceInOrder) {
    std::string heard;
    const auto note = [&](const char* text) { return [&heard, text] { heard += text; }; };
    Sequence sequence(Thing);
    // The wait ends at 0.01, the move at 0.03, and the joined scaling, which starts with the move,
    // at 0.06. The jump sits at 0.035, the call at 0.06, and the last scaling ends at 0.07. One
    // frame of 0.1 covers it all, and the callbacks must still come in order of time.
    sequence.Wait(0.01f)
        .Append(Tweens::MoveToX(Thing, 10, 0.02f, {.OnCompleted = note("moved ")}))
        .Join(Tweens::ScaleTo(Thing, 2, 0.05f, {.OnCompleted = note("scaled ")}))
        .Insert(0.035f, Tweens::MoveBy(Thing, {5, 0, 0}, 0, {.OnCompleted = note("jumped ")}))
        .Call(note("called "))
        .Append(Tweens::ScaleTo(Thing, 3, 0.01f));
    EXPECT_NEAR(sequence.Duration(), 0.07f, 1e-6f);
    EXPECT_EQ(Tweens::CountRunning(), 1);
    FrameLoop::RunFrame(0.1);
    EXPECT_EQ(heard, "moved jumped scaled called ");
    EXPECT_EQ(Thing.LocalPosition().X, 15);  // the jump began where the move had ended
    EXPECT_EQ(Thing.LocalScale().X, 3);
    EXPECT_FALSE(sequence.IsRunning());
}

TEST_F(TweenTest, ASequenceCompletesAllItsStepsAtOnce) {
    for (const bool isQuiet : {false, true}) {
        int calls = 0;
        Thing.SetLocalPosition({});
        Sequence sequence(Thing);
        sequence.Append(Tweens::MoveToX(Thing, 10, 1))
            .Call([&] { ++calls; })
            .Append(Tweens::MoveToX(Thing, 3, 1));
        Pass(0.5f);
        // The first move is still under way here. Completing carries out the rest too, so X ends
        // at the second move's 3 and not at 10; the quiet way leaves out the call.
        isQuiet ? sequence.CompleteQuietly() : sequence.Complete();
        EXPECT_EQ(Thing.LocalPosition().X, 3);
        EXPECT_EQ(calls, isQuiet ? 0 : 1);
    }
}

TEST_F(TweenTest, MovesAnyAnimatedPropertyAndWarnsOfUnknownOnes) {
    Tweens::To(Thing, "position", Vector3(1, 2, 3), 0.05f);
    const Tween none = Tweens::To(Thing, "Gauge.Nothing", 1, 0.05f);
    Pass(0.1f);
    EXPECT_EQ(Thing.LocalPosition(), Vector3(1, 2, 3));
    EXPECT_FALSE(none.IsRunning());
    EXPECT_EQ(TakeProblems().size(), 1u);
}

// Takes the tween by value, so the handle lives in the coroutine while it waits. `isDone` is only
// referred to and must outlive the wait.
Task<> WaitFor(Tween tween, bool& isDone) {
    co_await tween.Done();
    isDone = true;
}

TEST_F(TweenTest, CanBeWaitedFor) {
    bool isDone = false;
    WaitFor(Tweens::MoveToX(Thing, 1, 0.05f), isDone).Forget();
    EXPECT_FALSE(isDone);
    Pass(0.1f);
    Frame();
    EXPECT_TRUE(isDone);
}

TEST_F(TweenTest, ScriptsSeeAndSetWhatMoves) {
    const Task<> put = Script::PlayLine("put Thing/scale 3");
    // Begins to wait before anything moves the object, so it must still be open after the first
    // pass of time.
    const Task<> arrival = Script::PlayLine("until Thing/position 0 5 0");
    Pass(0.1f);
    EXPECT_TRUE(put.IsDone() && !put.HasFailed());
    EXPECT_EQ(Thing.LocalScale(), Vector3(3, 3, 3));
    EXPECT_FALSE(arrival.IsDone());
    Tweens::MoveTo(Thing, {0, 5, 0}, 0.2f);
    Pass(0.4f);
    EXPECT_TRUE(arrival.IsDone() && !arrival.HasFailed());
}

}  // namespace
}  // namespace Engine
