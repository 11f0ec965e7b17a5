/*
 * Hands the scenes of a bundle, with the options set on the component, to the scene loading
 * service. Both ways in check the bundle first, so the service is not looked up when there is
 * nothing to load.
 */
#include "game/boot/scenes/SceneBundleLoader.h"

#include "engine/assets/RegisterData.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::SceneLoading {

using Service::ServiceLocator;

REGISTER_DATA(SceneBundle);
REGISTER_COMPONENT(SceneBundleLoader);

void SceneBundleLoader::LoadScenes() {
    if (HasScenes())
        ServiceLocator::Current().Need<ISceneLoadingService>()->LoadScenes(_sceneBundle->Scenes,
                                                                           Options());
}

Engine::Task<ISceneLoadingService::LoadedScenes> SceneBundleLoader::LoadScenesAsync() {
    // Without scenes the caller gets an empty list and a logged error, not an exception.
    if (!HasScenes()) co_return ISceneLoadingService::LoadedScenes();
    co_return co_await ServiceLocator::Current().Need<ISceneLoadingService>()->LoadScenesAsync(
        _sceneBundle->Scenes, Options());
}

bool SceneBundleLoader::HasScenes() const {
    // The bundle is tested before its list, since a missing one has no list to look into.
    if (_sceneBundle && !_sceneBundle->Scenes.empty()) return true;
    Engine::Log::Error("Scene Bundle or Scenes are not set.");
    return false;
}

BatchOptions SceneBundleLoader::Options() const {
    return {.Mode = _loadMode,
            .ShowLoadingScreen = _showLoadingScreen,
            .ActiveOnLoad = _activeOnLoad,
            .ExitRace = _exitRace};
}

}  // namespace Orvane::SceneLoading
