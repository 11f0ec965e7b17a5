/*
 * Runs the results screen of a race: loading it names the circuit, closes a Grand Prix session and
 * has the teams listed. Continue then leads to a further results scene or out of the race.
 */
#include "game/race_presentation/results/RaceResultsManager.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/GrandPrixParty.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/results/LeaveRace.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceResultsManager);

Engine::Task<> RaceResultsManager::LoadScreen() {
    if (const auto party = Parties::CurrentParty()) _circuit->SetKey(party->GetTrack()->NameKey);
    // The cast yields nothing for a party of another kind, whose title stays as authored.
    if (const auto weekend = Parties::CurrentParty<Parties::GrandPrixParty>()) EndSession(*weekend);
    return _raceResultsDisplayer->ShowResults();
}

// A duel ends with its own results.
void RaceResultsManager::EndSession(const Parties::GrandPrixParty& weekend) {
    _title->SetKey(fmt::format("GrandPrix.{}", Engine::EnumName(weekend.Session)));
    for (const Engine::Share<Pilot>& pilot : weekend.Player()->Team.Riders())
        pilot->RemovedDrink();
}

void RaceResultsManager::Continue() {
    if (!_continueButton->IsInteractable) return;
    // Locked before anything is loaded, so a second press can't leave the race twice.
    _continueButton->SetInteractable(false);
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    const std::string_view next = party ? party->Kind().LastResults : "";
    // Without a party, or when its kind names no further results, the race ends here. Otherwise
    // the party is kept for the next scene.
    if (next.empty()) return LeaveRace(*_hubSequencer);
    Service::ServiceLocator::Current().Need<SceneLoading::ISceneLoadingService>()->LoadScenes(
        {{std::string(next)}}, {});
}

}  // namespace Orvane::Race
