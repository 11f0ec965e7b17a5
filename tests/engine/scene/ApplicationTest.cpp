/*
 * Tests how the application starts, pauses, runs a script and ends, and how the frame loop spends
 * time on physics. The hooks and handlers of the first test append words to one shared string, so
 * a single comparison checks their order. Other tests drive the loop by hand with chosen lengths
 * of time, or start the application anew with changed options.
 */
#include "engine/scene/Application.h"

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/scene/Script.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

std::string notes;

class Farewell : public Component {
public:
    void OnQuitting() override { notes += "quitting "; }
    void OnDisabled() override { notes += "disabled "; }
    void OnDestroyed() override { notes += "destroyed "; }

private:
    BOOST_DESCRIBE_CLASS(Farewell, (Component), (), (), ())
};
REGISTER_COMPONENT(Farewell);

// It needs three more frames, so it is unfinished when the end begins. Its note appears only if
// those frames are still run.
Task<> Save() {
    for (int i = 0; i < 3; ++i)
        co_await NextFrame();
    notes += "saved ";
}

Task<> WaitForEver() {
    while (true)
        co_await NextFrame();
}

using ApplicationTest = EngineTest;

// The signal comes before the components' hooks, and they are disabled and destroyed only after
// Save is done. End hooks run last, the latest first. The task that was merely forgotten isn't
// waited for, yet none may be left running.
TEST_F(ApplicationTest, TheEndComesInOrderAndWaitsOnlyForWhatMustBeFinished) {
    notes.clear();
    Object::Create("a").Add<Farewell>();
    Frame();
    Application::AddEndHook([] { notes += "first-added "; });
    Application::AddEndHook([] { notes += "last-added "; });
    Subscription hears = Application::Quitting().Add([] {
        notes += "signal ";
        Scenes::Load("Start");  // does nothing any more
    });
    Application::FinishBeforeExit(Save());
    WaitForEver().Forget();
    Application::End();
    EXPECT_EQ(notes, "signal quitting saved disabled destroyed last-added first-added ");
    EXPECT_EQ(TaskFrame::CountRunning(), 0);
    hears.Remove();
}

TEST_F(ApplicationTest, AGameThatIsLeftStandsStillWhileItsWorkGoesOn) {
    // The lambdas capture nothing, so the tasks can safely go on after the lambda objects are
    // gone.
    Task<> race = []() -> Task<> { co_await GameDelay(1); }();
    Task<> save = []() -> Task<> { co_await Delay(std::chrono::seconds(1)); }();
    Application::SetLeft(true);
    // Two seconds finish the Delay of one second but add nothing to GameDelay. After the return,
    // 0.9 seconds are still too few, and 0.2 more make 1.1.
    FrameLoop::RunFor(2);
    EXPECT_TRUE(save.IsDone());
    EXPECT_FALSE(race.IsDone());
    EXPECT_EQ(Time::UnscaledFrameTime(), 0);
    Application::SetLeft(false);
    FrameLoop::RunFor(0.9);
    EXPECT_FALSE(race.IsDone());
    FrameLoop::RunFor(0.2);
    EXPECT_TRUE(race.IsDone());
}

TEST_F(ApplicationTest, AnUnknownSceneIsRefused) {
    StartOptions options = Application::Options();
    options.Scene = "Nowhere";
    EXPECT_THROW(Application::Start(options), Error);
}

TEST_F(ApplicationTest, AScriptPlaysTheGameAndItsFailureIsTheExitCode) {
    const struct {
        const char* Name;
        const char* Text;
        int ExitCode;
        const char* Problem;
    } cases[] = {
        {"all steps", "wait 0.1  # seconds\nadvance 2h\nquit\nfind Nothing", 0, ""},
        {"no step that ends it", "wait 0.1", 0, ""},
        {"missing object", "\nfind Home/Duel", 1,
         "line 2 (find Home/Duel): there is no active Home/Duel"},
        {"unknown step", "jump", 1, "line 1 (jump): unknown step \"jump\""},
        {"missing word", "wait", 1, "line 1 (wait): usage: wait SECONDS"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        StartOptions options = Application::Options();
        options.Script = options.DataFolder / "script.txt";
        Files::Write(options.Script, c.Text);
        Application::Start(options);
        EXPECT_EQ(Application::Run(), c.ExitCode);
        // Taking the problems also clears them, so the first one in the list belongs to this case.
        const std::vector<std::string> problems = TakeProblems();
        if (c.ExitCode != 0)
            EXPECT_NE(problems.at(0).find(c.Problem), std::string::npos) << problems[0];
    }
}

TEST_F(ApplicationTest, TwoStepsOfOneNameEndTheProcess) {
    EXPECT_DEATH(Script::AddStep("wait", "wait LONGER", nullptr), "are named \"wait\"");
}

TEST_F(ApplicationTest, PhysicsKeepsUpWithTheGameAndBothStopAtScaleZero) {
    int steps = 0;
    FrameLayout layout = FrameLoop::Layout();
    // Position 99 lies beyond the end of the phase, so the step is refused. The layout takes
    // effect with Apply.
    EXPECT_FALSE(layout.Insert(FramePhase::Physics, 99, {"test", [] {}}));
    EXPECT_TRUE(layout.Insert(FramePhase::Physics, 0, {"test", [&] { ++steps; }}));
    FrameLoop::Apply(layout);
    FrameLoop::RunFrame(0.05);
    // The counts follow from steps of 0.02 seconds: 0.05 holds two and leaves 0.01, and the next
    // 0.05 makes 0.06, which holds three. The stall counts as 0.1 and adds five.
    EXPECT_EQ(steps, 2);
    FrameLoop::RunFrame(0.05);
    EXPECT_EQ(steps, 5);
    FrameLoop::RunFrame(5);  // a stall: the game sees a tenth of a second
    EXPECT_EQ(steps, 10);
    Time::SetScale(0);
    const std::int64_t frames = Time::FrameNumber();
    FrameLoop::RunFrame(0.05);
    EXPECT_EQ(steps, 10);
    EXPECT_EQ(Time::FrameTime(), 0);
    // Frames are still counted at scale 0, though no game time passes.
    EXPECT_EQ(Time::FrameNumber(), frames + 1);
}

}  // namespace
}  // namespace Engine
