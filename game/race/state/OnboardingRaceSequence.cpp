/*
 * Lays out the tutorial's race. Its track presentation and its choice of tyres complete themselves
 * as they start, so neither waits for the player. Two steps of the tutorial then introduce the
 * teams, before the presentation, the race and the results follow.
 */
#include "game/race/state/OnboardingRaceSequence.h"

#include "engine/scene/Register.h"
#include "game/race/state/OnboardingRaceTireSelectionState.h"
#include "game/race/state/OnboardingRaceTrackPresentationState.h"
#include "game/race/state/OnboardingStepSequenceState.h"
#include "game/race/state/RaceInitializationState.h"
#include "game/race/state/RaceLeaderboardState.h"
#include "game/race/state/TrackWelcomeUnloadState.h"

namespace Orvane::Race {

REGISTER_COMPONENT(OnboardingRaceSequence);

void OnboardingRaceSequence::Load() {
    RaceStateController& race = Begin();
    // The two step states stand only in the list, as the controller gets no named field for them.
    // The rival's step comes before the player's, and one that is not set completes at once, so
    // the course also works without them.
    race.States =
        StateList::Serial(
            {race.RaceInitializationState = Engine::MakeShare<Race::RaceInitializationState>(),
             race.RaceTrackPresentationState =
                 Engine::MakeShare<OnboardingRaceTrackPresentationState>(),
             race.RaceTrackPresentationEndState = Engine::MakeShare<TrackWelcomeUnloadState>(),
             race.RaceTireSelectionState = Engine::MakeShare<OnboardingRaceTireSelectionState>(),
             Engine::MakeShare<OnboardingStepSequenceState>(_rivalPresentationStep),
             Engine::MakeShare<OnboardingStepSequenceState>(_playerPresentationStep),
             race.RacePresentationState = Engine::MakeShare<Race::RacePresentationState>(),
             race.RaceState = Engine::MakeShare<Race::RaceState>(),
             race.RaceLeaderboardState = Engine::MakeShare<Race::RaceLeaderboardState>()})
            ->States;
    // Told only when the list and the named fields are complete.
    race.OnStatesInitialize();
}

}  // namespace Orvane::Race
