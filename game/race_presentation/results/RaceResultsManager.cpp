#include "game/race_presentation/results/RaceResultsManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceSessionEndedEvent.h"
#include "game/race/parties/GrandPrixParty.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/race_presentation/results/LeaveRace.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceResultsManager);

Engine::Task<> RaceResultsManager::LoadScreen() {
    if (const auto party = Parties::CurrentParty()) _circuit->SetKey(party->GetTrack()->NameKey);
    if (const auto weekend = Parties::CurrentParty<Parties::GrandPrixParty>()) EndSession(*weekend);
    return _raceResultsDisplayer->ShowResults();
}

// A duel ends with its own results.
void RaceResultsManager::EndSession(const Parties::GrandPrixParty& weekend) {
    _title->SetKey(fmt::format("GrandPrix.{}", Engine::EnumName(weekend.Session)));
    for (const int index : {0, 1})
        if (Pilot* const pilot = weekend.GetPlayerParticipantPilot(index).Rider)
            pilot->RemovedDrink();
    EventBus<RaceSessionEndedEvent>::Raise();
}

void RaceResultsManager::Continue() {
    if (!_continueButton->IsInteractable) return;
    _continueButton->SetInteractable(false);
    if (Parties::CurrentParty<Parties::SerieParty>())
        return _raceResultsUnloadSequencer->ExecuteCommands();
    LeaveRace(*_hubSequencer);
}

}  // namespace Orvane::Race
