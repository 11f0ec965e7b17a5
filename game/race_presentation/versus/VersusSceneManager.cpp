#include "game/race_presentation/versus/VersusSceneManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/PopulatePartyEvent.h"
#include "game/race/parties/SerieParty.h"

namespace Orvane {

REGISTER_COMPONENT(VersusSceneManager);

using Parties::SerieParty;

Engine::Task<> VersusSceneManager::OnLoadingComplete() {
    co_await WaitForParty();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!IsAlive() || !party) co_return;
    co_await _visualLoaderManager->LoadPilot(party->Player()->Team.PilotA, _visualLoaderPlayer,
                                             _pilotVisualRootPlayer);
    const auto duel = Parties::CurrentParty<SerieParty>();
    if (IsAlive() && duel && duel->Rival() && _visualLoaderRival)
        co_await _visualLoaderManager->LoadPilot(duel->Rival()->Team.PilotA, _visualLoaderRival,
                                                 _pilotVisualRootRival);
    // The race brings a sun and a sky of its own, in which the two would flash up.
    if (IsAlive())
        _sceneLoadingService->OnStartLoading.Add(*this, [this](bool, bool) {
            if (_camera) _camera->SetEnabled(false);
        });
}

Engine::Task<> VersusSceneManager::WaitForParty() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (party && party->Player()) return {};
    EventBus<Parties::PopulatePartyEvent>::Register(*this, [this] { _partyIsThere.Settle(); });
    return _partyIsThere.Task();
}

}  // namespace Orvane
