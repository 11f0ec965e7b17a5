/*
 * Asks the scene loading service for the component's own scenes, after drawing the black cover if
 * that is wanted. Both ways in check the list first, so an empty one never leaves the player
 * behind a cover that no load would take away.
 */
#include "game/boot/scenes/SceneLoader.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::SceneLoading {

using Engine::Task;
using Service::ServiceLocator;

REGISTER_COMPONENT(SceneLoader);

void SceneLoader::LoadScene() {
    if (HasScenes()) LoadBehindCover().Forget("loading scenes");
}

Task<> SceneLoader::LoadBehindCover() {
    // An animated cover is complete before the load is asked for; a plain one is still fading
    // then.
    co_await Cover();
    ServiceLocator::Current().Need<ISceneLoadingService>()->LoadScenes(_scenes, Options());
}

Task<ISceneLoadingService::LoadedScenes> SceneLoader::LoadScenesAsync() {
    if (!HasScenes()) co_return ISceneLoadingService::LoadedScenes();
    co_await Cover();
    co_return co_await ServiceLocator::Current().Need<ISceneLoadingService>()->LoadScenesAsync(
        _scenes, Options());
}

bool SceneLoader::HasScenes() const {
    if (_scenes.empty()) Engine::Log::Error("Scene not set.");
    return !_scenes.empty();
}

Task<> SceneLoader::Cover() const {
    // An empty task lets both callers await the cover in the same way, wanted or not.
    if (!_showFadeScreen) return {};
    return LoadingScreen::FadeToBlack(true, _blackScreenType);
}

BatchOptions SceneLoader::Options() const {
    return {.Mode = _loadMode,
            .ShowLoadingScreen = _showLoadingScreen,
            .ActiveOnLoad = _activeOnLoad,
            .ExitRace = _exitRace};
}

}  // namespace Orvane::SceneLoading
