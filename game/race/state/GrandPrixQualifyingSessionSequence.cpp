/*
 * Lays out the states of a timed qualifying in their order and hands them to the controller that
 * Begin makes. HasPresentation, which a derived class may override, decides whether the riders'
 * presentation is among them.
 */
#include "game/race/state/GrandPrixQualifyingSessionSequence.h"

#include "engine/scene/Register.h"
#include "game/race/state/EndTimedSessionState.h"
#include "game/race/state/RaceInitializationState.h"
#include "game/race/state/TimedSessionState.h"
#include "game/race/state/TimedSessionTireSelectionState.h"
#include "game/race/state/TrackWelcomeState.h"
#include "game/race/state/TrackWelcomeUnloadState.h"

namespace Orvane::Race {

REGISTER_COMPONENT(GrandPrixQualifyingSessionSequence);

void GrandPrixQualifyingSessionSequence::Load() {
    RaceStateController& race = Begin();
    // Each assignment yields the share it has just stored, so the list and the controller's named
    // field hold the same state.
    std::vector<Engine::Share<State>> steps{
        race.RaceInitializationState = Engine::MakeShare<Race::RaceInitializationState>(),
        race.RaceTrackPresentationState = Engine::MakeShare<TrackWelcomeState>(),
        race.RaceTrackPresentationEndState = Engine::MakeShare<TrackWelcomeUnloadState>(),
        race.RaceTireSelectionState = Engine::MakeShare<TimedSessionTireSelectionState>(),
        race.RaceState = Engine::MakeShare<TimedSessionState>(),
        race.EndTimedSessionState = Engine::MakeShare<Race::EndTimedSessionState>()};
    // Made in either case, so the field is set even if the state is not in the course. If it is,
    // index 3 puts it between the welcome's unloading and the choice of tyres.
    race.RacePresentationState = Engine::MakeShare<Race::RacePresentationState>();
    // Without it, the qualifying raises its start in its place.
    if (HasPresentation()) steps.insert(steps.begin() + 3, race.RacePresentationState);
    race.States = StateList::Serial(std::move(steps))->States;
    // Comes last, when both the list and the named fields are filled.
    race.OnStatesInitialize();
}

}  // namespace Orvane::Race
