#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/scene/IStatePlayer.h"
#include "engine/scene/Register.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/commands/EventCommand.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using Engine::CancellationSource;
using Engine::FrameLoop;
using Engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> diary;

class Performer : public Engine::Component, public Engine::IStatePlayer {
public:
    void Play(const std::string& state) override { diary.push_back("plays " + state); }
    Task<> PlayAsync(std::string state, float seconds, Engine::CancellationToken token) override {
        diary.push_back("begins " + state);
        co_await Engine::Delay(std::chrono::milliseconds(int(seconds * 1000)));
        diary.push_back("ends " + state);
    }

private:
    BOOST_DESCRIBE_CLASS(Performer, (Component), (), (), ())
};
REGISTER_COMPONENT(Performer);

class CommandTest : public Engine::EngineTest {
protected:
    CommandTest() { diary.clear(); }

    CommandSequencer& BuildFlow(const std::string& fields = "") {
        Engine::Object& flow = Build(R"({ "name": "Flow", "Performer": {},
            "CommandSequencer": { "Commands": ["Wait", "Animate", "Call"] )" +
                                     fields + R"(},
            "children": [
                { "name": "Wait", "WaitCommand": { "WaitTime": 2 } },
                { "name": "Animate", "PlayAnimationCommand":
                    { "Animator": "/", "AnimationName": "Intro", "AnimationDuration": 1.5 } },
                { "name": "Call", "EventCommand": {} } ] })");
        flow.Find("Call")->Get<EventCommand>()->Executed.Add([] { diary.push_back("calls"); });
        return *flow.Get<CommandSequencer>();
    }
};

TEST_F(CommandTest, AwaitedCommandsRunOneAfterTheOther) {
    CommandSequencer& flow = BuildFlow();
    const Task<> run = flow.ExecuteAsync({}, true);
    FrameLoop::RunFor(1.9);
    EXPECT_THAT(diary, ElementsAre());
    FrameLoop::RunFor(0.2);
    EXPECT_THAT(diary, ElementsAre("begins Intro"));
    FrameLoop::RunFor(1.5);
    EXPECT_THAT(diary, ElementsAre("begins Intro", "ends Intro", "calls"));
    EXPECT_TRUE(run.IsDone());
}

TEST_F(CommandTest, TheFieldsSayHowItRunsByItself) {
    const struct {
        const char* Name;
        const char* Fields;
        std::vector<std::string> Diary;
    } cases[] = {
        {"not at all", "", {}},
        {"at once", R"(, "ExecuteAtStart": true)", {"plays Intro", "calls"}},
        {"all started",
         R"(, "ExecuteAtStart": true, "ExecuteAtAsync": true)",
         {"begins Intro", "calls"}},
        {"in turn",
         R"(, "ExecuteAtStart": true, "ExecuteAtAsync": true, "ExecuteAndAwait": true)",
         {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        diary.clear();
        BuildFlow(c.Fields);
        Frame();
        EXPECT_EQ(diary, c.Diary);
    }
}

TEST_F(CommandTest, ACancellationEndsTheListWithoutAFailure) {
    CancellationSource skip;
    const Task<> run = BuildFlow().ExecuteAsync(skip.Token(), true);
    Frame();
    skip.Cancel();
    Frame();
    EXPECT_TRUE(run.IsDone());
    EXPECT_FALSE(run.HasFailed());
    EXPECT_THAT(diary, ElementsAre());
}

TEST_F(CommandTest, CommandsOutliveTheirSceneUntilTheListEnds) {
    CommandSequencer& flow = BuildFlow();
    const Task<> run = flow.ExecuteAsync({}, true);
    flow.GetObject().Destroy();
    FrameLoop::RunFor(2.1);
    EXPECT_TRUE(run.IsDone());
    EXPECT_FALSE(run.HasFailed());
}

TEST_F(CommandTest, AMissingCommandFailsWhereItWouldRun) {
    CommandSequencer& flow = BuildFlow();
    flow.GetObject().Find("Animate")->Destroy();
    EXPECT_THROW(flow.ExecuteSync(), Engine::Error);
    const Task<> run = flow.ExecuteAsync({}, true);
    EXPECT_FALSE(run.IsDone());
    FrameLoop::RunFor(2.1);
    EXPECT_THROW(run.Result(), Engine::Error);
    EXPECT_THAT(diary, ElementsAre());
}

}  // namespace
}  // namespace Orvane
