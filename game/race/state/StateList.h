#pragma once

#include <vector>

#include "game/race/state/State.h"

namespace Orvane::Race {

/// Walks through its states in each frame: what has ended goes, what is due starts, what runs gets
/// its tick. A blocking state holds up those behind it.
class StateList : public State {
public:
    explicit StateList(bool autoComplete = true, bool instantUpdate = false)
        : State(instantUpdate), _autoComplete(autoComplete) {}

    /// One after the other.
    static Engine::Share<StateList> Serial(std::vector<Engine::Share<State>> states);
    /// All at once.
    static Engine::Share<StateList> Parallel(std::vector<Engine::Share<State>> states);

    std::vector<Engine::Share<State>> States;

    void Tick(float deltaTime) override;
    void LateTick(float deltaTime) override;
    void Teardown() override;

protected:
    void OnStateStarted() override {}
    void OnStateCompleted() override {}
    void OnStateCancelled() override;

private:
    void Walk(void (State::*tick)(float), float deltaTime);

    bool _autoComplete;
};

}  // namespace Orvane::Race
