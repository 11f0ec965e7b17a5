#include "game/boot/managers/BaseSceneManager.h"

#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

void BaseSceneManager::OnCreated() {
    _sceneLoadingService =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    // A scene that somebody opens without the game around it has nobody to report to.
    if (_sceneLoadingService)
        _sceneLoadingService->OnLoadingComplete.Add(*this, &BaseSceneManager::HearLoadingComplete);
}

void BaseSceneManager::OnSetupCompleted() {
    if (!_sceneLoadingService || !IsAlive()) return;
    // A later batch does not set up this scene again.
    _sceneLoadingService->OnLoadingComplete.Remove(*this, &BaseSceneManager::HearLoadingComplete);
    _sceneLoadingService->TriggerOnSetupComplete(GetObject());
}

void BaseSceneManager::SetActiveSceneInvoke() {
    Engine::Scene* scene = GetObject().Scene();
    if (scene && scene->IsLoaded()) Engine::Scenes::SetActive(*scene);
}

}  // namespace Orvane
