/*
 * Lays out a duel, which includes its own qualifying: set-up, qualifying and its results, tyres,
 * presentation, start, race and leaderboard. Load only makes the states; the base class walks
 * through them frame by frame.
 */
#include "game/race/state/RaceSequence.h"

#include "engine/scene/Register.h"
#include "game/race/state/RaceInitializationState.h"
#include "game/race/state/RaceLeaderboardState.h"
#include "game/race/state/RaceTireSelectionState.h"
#include "game/race/state/SerieRaceStart.h"
#include "game/race/state/TrackPresentationQualifyingResultsState.h"
#include "game/race/state/TrackPresentationQualifyingState.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceSequence);

void RaceSequence::Load() {
    RaceStateController& race = Begin();
    // The qualifying and its results take the controller's two fields for the track presentation,
    // so whoever asks for those gets these states. SerieRaceStart has no field and is found in the
    // list only, between the presentation and the race.
    race.States =
        StateList::Serial(
            {race.RaceInitializationState = Engine::MakeShare<Race::RaceInitializationState>(),
             race.RaceTrackPresentationState =
                 Engine::MakeShare<TrackPresentationQualifyingState>(),
             race.RaceTrackPresentationEndState =
                 Engine::MakeShare<TrackPresentationQualifyingResultsState>(),
             race.RaceTireSelectionState = Engine::MakeShare<Race::RaceTireSelectionState>(),
             race.RacePresentationState = Engine::MakeShare<Race::RacePresentationState>(),
             Engine::MakeShare<SerieRaceStart>(),
             race.RaceState = Engine::MakeShare<Race::RaceState>(),
             race.RaceLeaderboardState = Engine::MakeShare<Race::RaceLeaderboardState>()})
            ->States;
    // Follows the assignment of States, so that the course is complete when it is told.
    race.OnStatesInitialize();
}

}  // namespace Orvane::Race
