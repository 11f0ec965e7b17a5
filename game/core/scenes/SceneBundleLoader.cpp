/*
 * Turns a bundle and the settings beside it into calls of the loading service, and closes the
 * scenes of the bundle again. Loading and unloading both pass HasScenes first, so a missing or
 * empty bundle leaves an error in the log and never reaches the service.
 */
#include "game/core/scenes/SceneBundleLoader.h"

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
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
    if (!HasScenes()) co_return ISceneLoadingService::LoadedScenes();
    // SceneLoadingService raises OnLoadingComplete after this call even with _activeOnLoad off;
    // only LoadScenes heeds that setting.
    co_return co_await ServiceLocator::Current().Need<ISceneLoadingService>()->LoadScenesAsync(
        _sceneBundle->Scenes, Options());
}

void SceneBundleLoader::UnloadScenes() {
    UnloadScenesAsync().Forget("closing the scenes of a bundle");
}

Engine::Task<> SceneBundleLoader::UnloadScenesAsync() {
    if (!HasScenes()) co_return;
    // Collected first and awaited together: a wait inside the loop would let SceneLoadingService
    // erase closed entries from the very list that is being walked.
    std::vector<Engine::Task<>> unloads;
    // The address decides, not the batch: a scene of the bundle that somebody else opened is
    // closed too, and so is a second copy of it.
    for (const Engine::Share<Engine::SceneLoad>& scene :
         ServiceLocator::Current().Need<ISceneLoadingService>()->Loaded())
        if (std::ranges::find(_sceneBundle->Scenes, scene->Address(), &SceneReference::Address) !=
            _sceneBundle->Scenes.end())
            unloads.push_back(Engine::Scenes::Unload(*scene));
    co_await Engine::AllOf(std::move(unloads));
}

bool SceneBundleLoader::HasScenes() const {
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
