/*
 * Checks who hears an event on a typed bus, in which order, and what happens when listeners come,
 * go or throw during a raise. The bus is static and shared by the tests, so the fixture empties it
 * after each one.
 */
#include "game/core/events/EventBus.h"

#include "engine/base/Error.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

struct LapFinishedEvent {
    int Lap = 0;
};
using Bus = EventBus<LapFinishedEvent>;

class Listener : public Engine::Owner {
public:
    void OnLap(const LapFinishedEvent& event) { Heard += std::to_string(event.Lap); }
    void OnAnyLap() { Heard += "*"; }
    std::string Heard;
};

class EventBusTest : public Engine::EngineTest {
protected:
    ~EventBusTest() override { Bus::Clear(); }
};

TEST_F(EventBusTest, ListenersHearOnceUntilTheyUnregisterOrEnd) {
    Listener first;
    {
        Listener second;
        for (int i = 0; i < 2; ++i) {
            // The second round registers the same methods again, and each must still be called
            // once a raise.
            Bus::Register(first, &Listener::OnLap);
            Bus::Register(first, &Listener::OnAnyLap);
            Bus::Register(second, &Listener::OnLap);
        }
        Bus::Raise({.Lap = 1});
        EXPECT_EQ(first.Heard, "1*");
        EXPECT_EQ(second.Heard, "1");
    }
    Bus::Unregister(first, &Listener::OnAnyLap);
    Bus::Raise({.Lap = 2});
    EXPECT_EQ(first.Heard, "1*2");
    // The second listener left the bus when its scope ended, without unregistering.
    EXPECT_EQ(Bus::CountListeners(), 1u);
}

TEST_F(EventBusTest, ARaiseKeepsToTheListenersItBeganWith) {
    Listener owner;
    std::string heard;
    Engine::Subscription last;
    Bus::Register(owner, [&](const LapFinishedEvent& event) {
        heard += "a";
        // Without this return the raise below would call this listener again without end.
        if (event.Lap != 1) return;
        last.Remove();
        Bus::Register(owner, [&] { heard += "c"; });
        Bus::Raise({.Lap = 2});
        heard += "|";
    });
    last = Bus::Register(owner, [&] { heard += "b"; });
    Bus::Raise({.Lap = 1});
    // The outer raise calls a, whose inner raise reaches a and the new c, but no longer b. After
    // the bar the outer raise goes on with its own list: b is still called although removed, and c
    // is not.
    EXPECT_EQ(heard, "aac|b");
}

TEST_F(EventBusTest, AFailingListenerEndsTheRaise) {
    Listener owner;
    int finished = 0;
    Bus::OnRaiseEventFinished = [&] { ++finished; };
    Bus::Raise();
    Bus::Register(owner, [] { throw Engine::Error("flat tyre"); });
    Bus::Register(owner, &Listener::OnLap);
    EXPECT_THROW(Bus::Raise(), Engine::Error);
    EXPECT_EQ(owner.Heard, "");
    // The one count comes from the raise without listeners. The raise that threw never reported
    // its end.
    EXPECT_EQ(finished, 1);
}

}  // namespace
}  // namespace Orvane
