/*
 * Checks a label that shows a timer through a text with {0} in it. The watcher hides its object
 * while it has no timer, shows it on binding, and rewrites the label as the timer updates.
 * Stopping the timer unbinds it.
 */
#include "game/core/timer/TimerWatcherText.h"

#include "game/core/timer/CountdownTimer.h"
#include "support/EngineTest.h"

namespace Orvane::Timer {
namespace {

using TimerWatcherTest = Engine::EngineTest;

TEST_F(TimerWatcherTest, ShowsTheTimerInItsText) {
    // After 2.5 of 10 s, 7.5 s are left, shown as 8, as 7.50 or as 75.00% depending on the display
    // type. A text without {0} stays as it is.
    const struct {
        const char* Type;
        const char* Text;
        const char* Start;
        const char* Later;
    } cases[] = {
        {"RemainingTime_S", "Go in {0} s", "Go in 10 s", "Go in 8 s"},
        {"RemainingTime_MS", "{0}, {0}", "10.00, 10.00", "7.50, 7.50"},
        {"Progress", "{0}", "100.00%", "75.00%"},
        {"Progress", "Ready", "Ready", "Ready"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Type);
        Engine::Object& object = Build(std::string(R"({ "name": "Watch", "Label": { "Text": ")") +
                                       c.Text + R"(" }, "TimerWatcherText": { "Text": "/", )" +
                                       R"("DisplayType": ")" + c.Type + R"(" } })");
        TimerWatcherText& watcher = *object.Get<TimerWatcherText>();
        const Engine::Label& label = *object.Get<Engine::Label>();
        Frame();
        EXPECT_FALSE(object.IsActive());

        // The second round binds a new timer after the first has overwritten the label, so it
        // passes only if the watcher has kept the original text with its {0}.
        for (int round = 0; round < 2; ++round) {
            const auto timer = Engine::MakeShare<CountdownTimer>(10.0f);
            timer->Start();
            watcher.BindToTimer(timer);
            EXPECT_TRUE(object.IsActive());
            EXPECT_EQ(label.Text, c.Start);
            timer->Update(2.5f);
            EXPECT_EQ(label.Text, c.Later);
            timer->Stop();
        }
        watcher.UnbindFromTimer();
        EXPECT_EQ(TakeProblems().size(), 1u);  // the stop has unbound it already
    }
}

}  // namespace
}  // namespace Orvane::Timer
