/*
 * Runs a whole qualifying within the start of the state: the party opens it, fills in its results
 * and closes it, with an event after the opening and one after the end. The vehicles are then
 * reset and stopped before the state completes.
 */
#include "game/race/state/OnboardingRaceTrackPresentationState.h"

#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/QualificationEndedEvent.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/OnboardingParty.h"
#include "game/race/telemetry/Snapshots.h"

namespace Orvane::Race {

void OnboardingRaceTrackPresentationState::OnStateStarted() {
    TrackPresentationState::OnStateStarted();
    const auto party = Parties::CurrentParty<Parties::OnboardingParty>();
    party->StartQualifying();
    EventBus<QualificationStartedEvent>::Raise({{.StartTime = Engine::DateTime::LocalNow()}});
    party->CheatQualifyingResults();
    party->EndQualifying();
    // The party's results must exist by now, as they are dereferenced for the snapshot.
    EventBus<QualificationEndedEvent>::Raise({{.Results = SnapshotOf(*party->QualifyingResults)}});
    RaceManager::Instance()->ResetRacingsDNF();
    RaceManager::Instance()->StopVehicles();
    Complete();
}

}  // namespace Orvane::Race
