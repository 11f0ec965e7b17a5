/*
 * Lays out a race that needs no qualifying of its own: set-up, welcome to the track and its
 * unloading, tyres, presentation, race and results. Load makes all states at once, and the base
 * class then walks the controller through them.
 */
#include "game/race/state/GrandPrixRacingSessionSequence.h"

#include "engine/scene/Register.h"
#include "game/race/state/RaceInitializationState.h"
#include "game/race/state/RaceLeaderboardState.h"
#include "game/race/state/RaceTireSelectionState.h"
#include "game/race/state/TrackWelcomeState.h"
#include "game/race/state/TrackWelcomeUnloadState.h"

namespace Orvane::Race {

REGISTER_COMPONENT(GrandPrixRacingSessionSequence);

void GrandPrixRacingSessionSequence::Load() {
    RaceStateController& race = Begin();
    // Each state goes into the list and into a named field of the controller, through which others
    // can reach it. A braced list is evaluated from left to right, so the states are also made in
    // this order.
    race.States =
        StateList::Serial(
            {race.RaceInitializationState = Engine::MakeShare<Race::RaceInitializationState>(),
             race.RaceTrackPresentationState = Engine::MakeShare<TrackWelcomeState>(),
             race.RaceTrackPresentationEndState = Engine::MakeShare<TrackWelcomeUnloadState>(),
             race.RaceTireSelectionState = Engine::MakeShare<Race::RaceTireSelectionState>(),
             race.RacePresentationState = Engine::MakeShare<Race::RacePresentationState>(),
             race.RaceState = Engine::MakeShare<Race::RaceState>(),
             race.RaceLeaderboardState = Engine::MakeShare<Race::RaceLeaderboardState>()})
            ->States;
    // Must follow the assignment of States, which would otherwise still lack the course.
    race.OnStatesInitialize();
}

}  // namespace Orvane::Race
