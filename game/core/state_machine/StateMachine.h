#pragma once

#include <functional>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/core/state_machine/IState.h"

namespace Orvane::StateMachine {

/// Goes from state to state as its conditions come true, one step a frame. The states outlive it.
class StateMachine {
public:
    using Condition = std::function<bool()>;

    StateMachine();
    ~StateMachine();
    StateMachine(const StateMachine&) = delete;
    StateMachine& operator=(const StateMachine&) = delete;

    /// None before the first SetState.
    IState* Current() const { return _current; }

    /// The first condition that holds wins: first those that count in any state, then those of the
    /// current one, each in the order in which they were added.
    void AddTransition(IState& from, IState& to, Condition condition);
    void AddAnyTransition(IState& to, Condition condition);

    /// Enters without leaving the state before. Fails for one that no transition names.
    void SetState(IState& state);
    void ChangeState(IState& state);

    void Update();
    /// Ends it at once, also from within its own step.
    void Dispose();

private:
    struct Transition {
        IState* To;
        Condition IsMet;
    };
    using Transitions = std::vector<Transition>;

    static IState* Choose(const Transitions& transitions);

    Engine::OrderedMap<IState*, Transitions> _transitions;  // with an entry for every known state
    Transitions _anyTransitions;
    IState* _current = nullptr;
};

}  // namespace Orvane::StateMachine
