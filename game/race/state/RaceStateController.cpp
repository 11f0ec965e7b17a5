/*
 * Keeps the one current race reachable through a static pointer, and holds an Undisturbed from the
 * set-up of the steps until the race step completes or the controller is torn down.
 */
#include "game/race/state/RaceStateController.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Orvane::Race {

RaceStateController::RaceStateController() {
    if (_instance)
        throw Engine::InvalidOperation(
            "Multiple instances of RaceStateController detected. Ensure only one instance exists.");
    _instance = this;
}

void RaceStateController::OnStatesInitialize() {
    _undisturbed.emplace(Undisturbed::Except::Warnings);
    if (RaceState) {
        RaceState->OnStarted.Add(*this, [this] { _undisturbed->RefuseWarnings(); });
        RaceState->OnCompleted.Add(*this, [this] { _undisturbed.reset(); });
    }
    OnRaceStateInit.Raise();
}

void RaceStateController::Fail(const std::exception_ptr& failure) {
    Engine::Log::Exception("the set-up of a race", failure);
    // A listener reached through Cancel may drop the last reference, and OnFailed is still raised
    // after it.
    const Engine::Share<RaceStateController> self(this);
    Cancel();
    OnFailed.Raise();
}

// A race that is left lets go of everything, so that the next one begins as if it had never been.
void RaceStateController::OnStateCancelled() {
    StateList::OnStateCancelled();
    // Cancel, unlike Complete, does not call Teardown by itself.
    Teardown();
}

void RaceStateController::Teardown() {
    StateList::Teardown();
    Leave();
}

void RaceStateController::Leave() {
    _undisturbed.reset();
    // Teardown and the destructor both come here, so a controller that was torn down earlier must
    // not clear the pointer of its successor.
    if (_instance == this) _instance = nullptr;
}

}  // namespace Orvane::Race
