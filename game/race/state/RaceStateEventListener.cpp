/*
 * Passes the start and the completion of one chosen race step on to the component's own events. If
 * the race is there already it subscribes at once, otherwise when OnRaceStateInit is raised. The
 * role picks the step from a table, and a role or race without such a step only leads to a
 * warning.
 */
#include "game/race/state/RaceStateEventListener.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/race/state/StepOf.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceStateEventListener);

namespace {

// The entries follow the order of CurrentRaceState: the nullptr at 5 belongs to RaceCountdown and
// keeps Race at 6.
constexpr StepOf HEARD_STEPS[] = {&Step<&RaceStateController::RaceInitializationState>,
                                  &Step<&RaceStateController::RaceTrackPresentationState>,
                                  &Step<&RaceStateController::RaceTrackPresentationEndState>,
                                  &Step<&RaceStateController::RaceTireSelectionState>,
                                  &Step<&RaceStateController::RacePresentationState>,
                                  nullptr,
                                  &Step<&RaceStateController::RaceState>,
                                  &Step<&RaceStateController::RaceLeaderboardState>};

}  // namespace

void RaceStateEventListener::OnStarted() {
    RaceStateController::OnRaceStateInit.Add(*this,
                                             &RaceStateEventListener::SubscribeToStateEvents);
    if (RaceStateController::Instance()) SubscribeToStateEvents();
}

void RaceStateEventListener::SubscribeToStateEvents() {
    // OnStarted registers even when the race is there already, so without this removal a later
    // OnRaceStateInit would run Subscribe a second time.
    RaceStateController::OnRaceStateInit.Remove(*this,
                                                &RaceStateEventListener::SubscribeToStateEvents);
    Subscribe();
    Engine::Log::Info("Subscribed to state events for state: " + Engine::EnumName(_state));
}

void RaceStateEventListener::Subscribe() {
    const StepOf step = HEARD_STEPS[static_cast<std::size_t>(_state)];
    if (!step) return Engine::Log::Warning("Unhandled race state: " + Engine::EnumName(_state));
    const Engine::Share<State> state(step(*RaceStateController::Instance()));
    if (!state)
        return Engine::Log::Warning("State is null. Ensure the state is properly initialized.");
    // OnStarted can also be raised by hand, as TimedSessionState does for the presentation step,
    // so hearing it does not prove that the step is running.
    state->OnStarted.Add(*this, [this] { OnStateStarted.Raise(); });
    state->OnCompleted.Add(*this, [this] { OnStateCompleted.Raise(); });
}

}  // namespace Orvane::Race
