#include "game/race_presentation/hud/RaceHudLoader.h"

#include "engine/scene/Register.h"
#include "game/boot/scenes/ISceneLoadingService.h"
#include "game/boot/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceHudLoader);

void RaceHudLoader::OnCreated() {
    RaceStateController::OnRaceStateInit.Add(*this, [this] {
        if (const auto& tires = RaceStateController::Instance()->RaceTireSelectionState)
            tires->OnCompleted.Add(*this, [this] { Load().Forget("the race's controls"); });
    });
}

Engine::Task<> RaceHudLoader::Load() {
    const std::string address = _scene.Address;
    co_await Service::ServiceLocator::Current()
        .Need<SceneLoading::ISceneLoadingService>()
        ->LoadScenesAsync({_scene}, {});
    // The race has been left meanwhile.
    if (!IsAlive()) SceneLoading::Screens::CloseOne(address);
}

void RaceHudLoader::OnDestroyed() {
    SceneLoading::Screens::CloseOne(_scene.Address);
}

}  // namespace Orvane::Race::UI
