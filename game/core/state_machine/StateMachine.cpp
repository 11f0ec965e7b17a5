/*
 * Drives all living state machines from one entry in the frame loop. Each machine adds itself to a
 * shared list when built and leaves it when disposed of. In a frame it picks at most one
 * transition, changes state if one is met, and then updates whichever state is current. States are
 * held by address and not owned, so they must outlive their use here.
 */
#include "game/core/state_machine/StateMachine.h"

#include "engine/base/Error.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "game/core/utils/WalkedList.h"

namespace Orvane::StateMachine {
namespace {

using Machines = Utils::WalkedList<StateMachine*>;

// Never destroyed, so machines that end with the process can still take themselves off the list.
Machines& TheMachines() {
    static auto& machines = *new Machines();
    return machines;
}

void UpdateAll() {
    TheMachines().Walk("a state machine", [](StateMachine& machine) { machine.Update(); });
}

const bool startsWithTheProcess =
    Engine::Application::AddStartHook(Engine::StartPhase::Parts, "State machines", [] {
        Engine::FrameLayout layout = Engine::FrameLoop::Layout();
        layout.Insert(Engine::FramePhase::Frame, 0, {"State machines", &UpdateAll});
        Engine::FrameLoop::Apply(std::move(layout));
    });

}  // namespace

StateMachine::StateMachine() {
    TheMachines().Add(this);
}

StateMachine::~StateMachine() {
    Dispose();
}

void StateMachine::AddTransition(IState& from, IState& to, Condition condition) {
    if (!condition)
        throw Engine::InvalidOperation("State machine, states, or condition cannot be null.");
    // An empty entry makes the target known to SetState, even if no transition leads out of it.
    _transitions[&to];
    _transitions[&from].push_back({&to, std::move(condition)});
}

void StateMachine::AddAnyTransition(IState& to, Condition condition) {
    if (!condition)
        throw Engine::InvalidOperation("State machine, state, or condition cannot be null.");
    _transitions[&to];
    _anyTransitions.push_back({&to, std::move(condition)});
}

void StateMachine::SetState(IState& state) {
    if (!_transitions.Contains(&state))
        throw Engine::InvalidOperation("no transition names this state");
    // Set before OnEnter, so a state change made inside OnEnter exits this state properly.
    _current = &state;
    state.OnEnter();
}

void StateMachine::ChangeState(IState& state) {
    if (_current) _current->OnExit();
    // Makes the state known first, so SetState doesn't refuse one that no transition names.
    _transitions[&state];
    SetState(state);
}

// The first met condition in the order of adding wins; later ones aren't asked.
IState* StateMachine::Choose(const Transitions& transitions) {
    for (const Transition& transition : transitions)
        if (transition.IsMet()) return transition.To;
    return nullptr;
}

void StateMachine::Update() {
    // Transitions from any state go before the state's own. The target isn't compared with the
    // current state: a condition that stays true exits and enters the same state in every frame.
    IState* next = Choose(_anyTransitions);
    const Transitions* ownTransitions = _transitions.Find(_current);
    if (!next && ownTransitions) next = Choose(*ownTransitions);
    if (next) ChangeState(*next);
    // Runs for the new state in the same frame as its OnEnter.
    if (_current) _current->OnUpdate();
}

// Drops the current state without calling its OnExit.
void StateMachine::Dispose() {
    TheMachines().Remove(*this);
    _transitions.Clear();
    _anyTransitions.clear();
    _current = nullptr;
}

}  // namespace Orvane::StateMachine
