#include "game/race_presentation/results/RaceResultsManager.h"

#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"
#include "game/competition/parties/SerieParty.h"
#include "game/race_presentation/results/LeaveRace.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceResultsManager);

Engine::Task<> RaceResultsManager::LoadScreen() {
    if (const auto party = Parties::CurrentParty()) _circuit->SetKey(party->GetTrack()->NameKey);
    return _raceResultsDisplayer->ShowResults();
}

void RaceResultsManager::Continue() {
    if (!_continueButton->IsInteractable) return;
    _continueButton->SetInteractable(false);
    if (Parties::CurrentParty<Parties::SerieParty>())
        return _raceResultsUnloadSequencer->ExecuteCommands();
    LeaveRace(*_hubSequencer);
}

}  // namespace Orvane::Race
