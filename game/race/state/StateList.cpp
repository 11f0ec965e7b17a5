/*
 * Starts, ticks and removes child states in one pass that Tick and LateTick share. Serial and
 * Parallel differ only in the blocking flag they set on the children. Once no child is left, the
 * list completes itself if _autoComplete is set, so a list can serve as a step of another list.
 */
#include "game/race/state/StateList.h"

namespace Orvane::Race {

namespace {

Engine::Share<StateList> Make(std::vector<Engine::Share<State>> states, bool areBlocking) {
    const auto list = Engine::MakeShare<StateList>();
    for (const Engine::Share<State>& state : states)
        state->IsBlocking = areBlocking;
    list->States = std::move(states);
    return list;
}

}  // namespace

Engine::Share<StateList> StateList::Serial(std::vector<Engine::Share<State>> states) {
    return Make(std::move(states), true);
}

Engine::Share<StateList> StateList::Parallel(std::vector<Engine::Share<State>> states) {
    return Make(std::move(states), false);
}

void StateList::Tick(float deltaTime) {
    Walk(&State::Tick, deltaTime);
}
void StateList::LateTick(float deltaTime) {
    Walk(&State::LateTick, deltaTime);
}

void StateList::Walk(void (State::*tick)(float), float deltaTime) {
    if (IsFinished()) return;
    // A child may end this list and release it during its own start or tick, and the loop still
    // reads members afterwards.
    const Engine::Share<State> self(this);
    for (std::size_t i = 0; i < States.size();) {
        const Engine::Share<State> state = States[i];
        const bool isDue = !state->IsFinished() && !state->IsStarted();
        if (isDue) state->Start();
        // One that has only just begun gets its first tick in the next walk.
        if (!state->IsFinished() && (!isDue || state->InstantUpdate())) (*state.*tick)(deltaTime);
        if (IsFinished()) return;

        if (state->IsFinished()) {
            // The index stays, as the next state moves into this place: with blocking A, B, C and
            // A finished, B is now at 0 and starts in this same walk.
            std::erase(States, state);
        } else if (state->IsBlocking) {
            break;
        } else {
            ++i;
        }
    }
    if (States.empty() && _autoComplete) Complete();
}

void StateList::Teardown() {
    // Goes through a copy, since a child's Teardown may change States.
    for (const Engine::Share<State>& state : std::vector(States))
        state->Teardown();
}

void StateList::OnStateCancelled() {
    // Children that have not started are cancelled too, and count as finished from then on.
    for (const Engine::Share<State>& state : std::vector(States))
        state->Cancel();
}

}  // namespace Orvane::Race
