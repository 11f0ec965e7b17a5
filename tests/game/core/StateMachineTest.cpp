/*
 * Drives a state machine frame by frame and compares the order of its calls as one string. Light
 * writes + on entry, - on exit and its bare name on update into the shared diary. The frame loop
 * updates the machine, until Dispose takes it off.
 */
#include "game/core/state_machine/StateMachine.h"

#include "engine/base/Error.h"
#include "support/EngineTest.h"

namespace Orvane::StateMachine {
namespace {

std::string diary;

struct Light : IState {
    explicit Light(std::string name) : Name(std::move(name)) {}
    void OnEnter() override { diary += "+" + Name; }
    void OnExit() override { diary += "-" + Name; }
    void OnUpdate() override { diary += Name; }
    std::string Name;
};

using StateMachineTest = Engine::EngineTest;

TEST_F(StateMachineTest, TheFirstConditionThatHoldsWins) {
    Light red("r"), green("g"), off("o");
    bool isGo = false, isOver = false;
    StateMachine machine;
    machine.AddTransition(red, green, [&] { return isGo; });
    // It has the same condition as the transition to green, so the order of adding decides and off
    // is not entered from red.
    machine.AddTransition(red, off, [&] { return isGo; });
    machine.AddAnyTransition(off, [&] { return isOver; });
    // No transition names this state, so the machine refuses it.
    Light unknown("?");
    EXPECT_THROW(machine.SetState(unknown), Engine::InvalidOperation);
    EXPECT_THROW(machine.AddTransition(green, off, nullptr), Engine::InvalidOperation);
    EXPECT_THROW(machine.AddAnyTransition(off, nullptr), Engine::InvalidOperation);

    // A change of state comes before the update in the same frame: red gives "+r" and "r", the go
    // frame "-r+gg", the next "g", and the two frames after isOver "-g+oo" and "-o+oo".
    diary.clear();
    machine.SetState(red);
    Frame();
    isGo = true;
    Frame();
    Frame();
    isOver = true;
    Frame();
    Frame();  // a condition that goes on holding enters its state anew each time
    EXPECT_EQ(diary, "+rr-r+ggg-g+oo-o+oo");
    machine.Dispose();
    Frame();
    EXPECT_EQ(machine.Current(), nullptr);
    EXPECT_EQ(diary, "+rr-r+ggg-g+oo-o+oo");
}

}  // namespace
}  // namespace Orvane::StateMachine
