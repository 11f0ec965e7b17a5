/*
 * Brings the riders of the coming race onto the stage once the party is known. OnLoadingComplete
 * starts ShowEmptyStage without waiting for it, then waits for the party and loads the player's
 * rider and, if there is one, the rival's. ShowEmptyStage only acts when the party still has no
 * player after the short search time.
 */
#include "game/race_presentation/versus/VersusSceneManager.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/competition/matchmaking/MatchmakingManager.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/PopulatePartyEvent.h"

namespace Orvane {

REGISTER_COMPONENT(VersusSceneManager);

Engine::Task<> VersusSceneManager::OnLoadingComplete() {
    ShowEmptyStage().Forget("a stage without riders");
    co_await WaitForParty();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // The wait can outlast the scene, so nothing of it is touched before this check.
    if (!IsAlive() || !party) co_return;
    co_await _visualLoaderManager->LoadPilot(party->Player()->Team.PilotA, _visualLoaderPlayer,
                                             _pilotVisualRootPlayer);
    if (_pilotVisualRootPlayer) _pilotVisualRootPlayer->SetActive(true);
    if (IsAlive() && party->Rival() && _visualLoaderRival)
        co_await _visualLoaderManager->LoadPilot(party->Rival()->Team.PilotA, _visualLoaderRival,
                                                 _pilotVisualRootRival);
    if (_pilotVisualRootRival) _pilotVisualRootRival->SetActive(true);
    // The race brings a sun and a sky of its own, in which the two would flash up.
    if (IsAlive())
        _sceneLoadingService->OnStartLoading.Add(*this, [this](bool, bool) {
            if (_camera) _camera->SetEnabled(false);
        });
}

// While opponents are looked for, the player is told so.
Engine::Task<> VersusSceneManager::ShowEmptyStage() {
    co_await Engine::Delay(Matchmaking::MatchmakingManager::ShortSearch, DestructionToken());
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // If the player is there by now, OnLoadingComplete shows the riders, and hiding them here
    // would undo that.
    if (!party || party->Player()) co_return;
    for (const Engine::Ref<Engine::Object>& rider : {_pilotVisualRootPlayer, _pilotVisualRootRival})
        if (rider) rider->SetActive(false);
    OnSetupCompleted();
}

Engine::Task<> VersusSceneManager::WaitForParty() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // Already filled, so there is nothing to wait for and the returned task is complete at once.
    if (party && party->Player()) return {};
    EventBus<Parties::PopulatePartyEvent>::Register(*this, [this] { _partyIsThere.Settle(); });
    return _partyIsThere.Task();
}

}  // namespace Orvane
