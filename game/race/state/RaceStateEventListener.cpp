#include "game/race/state/RaceStateEventListener.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceStateEventListener);

namespace {

using Slot = Engine::Share<State> RaceStateController::*;
constexpr Slot SLOTS[] = {&RaceStateController::RaceInitializationState,
                          &RaceStateController::RaceTrackPresentationState,
                          &RaceStateController::RaceTrackPresentationEndState,
                          &RaceStateController::RaceTireSelectionState,
                          &RaceStateController::RacePresentationState,
                          nullptr,
                          &RaceStateController::RaceState,
                          &RaceStateController::RaceLeaderboardState};

}  // namespace

void RaceStateEventListener::OnStarted() {
    RaceStateController::OnRaceStateInit.Add(*this,
                                             &RaceStateEventListener::SubscribeToStateEvents);
    if (RaceStateController::Instance()) SubscribeToStateEvents();
}

void RaceStateEventListener::SubscribeToStateEvents() {
    RaceStateController::OnRaceStateInit.Remove(*this,
                                                &RaceStateEventListener::SubscribeToStateEvents);
    const Slot slot = SLOTS[static_cast<std::size_t>(_state)];
    if (!slot) {
        Engine::Log::Warning("Unhandled race state: " + Engine::EnumName(_state));
        return;
    }
    const Engine::Share<State> state = RaceStateController::Instance()->*slot;
    if (!state) {
        Engine::Log::Warning("State is null. Ensure the state is properly initialized.");
        return;
    }
    state->OnStarted.Add(*this, [this] { OnStateStarted.Raise(); });
    state->OnCompleted.Add(*this, [this] { OnStateCompleted.Raise(); });
}

}  // namespace Orvane::Race
