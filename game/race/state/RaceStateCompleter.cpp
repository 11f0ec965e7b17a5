/*
 * Turns the configured role into one step of the present race, through a table in enum order, and
 * completes that step if it is running.
 */
#include "game/race/state/RaceStateCompleter.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/race/state/StepOf.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceStateCompleter);

namespace {

constexpr StepOf COMPLETED_STEPS[] = {
    &Step<&RaceStateController::RaceInitializationState>,
    &Step<&RaceStateController::RaceTrackPresentationState>,
    &Step<&RaceStateController::RaceTrackPresentationEndState>,
    &Step<&RaceStateController::RaceTireSelectionState>,
    &Step<&RaceStateController::RacePresentationState>,
    &Step<&RaceStateController::RaceState>,
    [](const RaceStateController& race) -> State* { return race.ResultsState().Get(); }};

}  // namespace

void RaceStateCompleter::Complete() {
    // The role is the index, so table and enum must keep the same order; TrackPresentation is 7
    // and the table has seven entries, so it ends in the warning.
    const auto index = static_cast<std::size_t>(_state);
    if (index >= std::size(COMPLETED_STEPS)) {
        Engine::Log::Warning("Unhandled race state: " + Engine::EnumName(_state));
        return;
    }
    RaceStateController* const controller = RaceStateController::Instance();
    if (!controller) return;
    const Engine::Share<State> state(COMPLETED_STEPS[index](*controller));
    // Complete does not ask whether a step has started, and a list drops a finished step without
    // starting it, so IsCurrent keeps a later step from being lost.
    if (state && state->IsCurrent()) state->Complete();
}

}  // namespace Orvane::Race
