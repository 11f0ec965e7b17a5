/*
 * Loads the scenes with the race's controls once the choice of tires is completed, and closes them
 * when this component goes. Where there is no such choice, nothing is loaded.
 */
#include "game/race_presentation/hud/RaceHudLoader.h"

#include "engine/scene/Register.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceHudLoader);

namespace {

void Close(const SceneLoading::SceneList& scenes) {
    for (const SceneLoading::SceneReference& scene : scenes)
        SceneLoading::Screens::CloseOne(scene.Address);
}

}  // namespace

void RaceHudLoader::OnCreated() {
    RaceStateController::OnRaceStateInit.Add(*this, [this] {
        if (const auto& tires = RaceStateController::Instance()->RaceTireSelectionState)
            tires->OnCompleted.Add(*this, [this] { Load().Forget("the race's controls"); });
    });
}

Engine::Task<> RaceHudLoader::Load() {
    constexpr const char* Pause = "race/Pause";
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) co_return;  // the race has been left meanwhile
    _scenes = {{std::string(party->Kind().Controls)}, {Pause}};
    // A copy of its own for the coroutine, since the member may be gone by the time the loading
    // ends.
    const SceneLoading::SceneList scenes = _scenes;
    co_await Service::ServiceLocator::Current()
        .Need<SceneLoading::ISceneLoadingService>()
        ->LoadScenesAsync(scenes, {});
    // If the component went during the loading, OnDestroyed had its turn before the scenes were
    // open, so they are closed here.
    if (!IsAlive()) Close(scenes);
}

void RaceHudLoader::OnDestroyed() {
    Close(_scenes);
}

}  // namespace Orvane::Race::UI
