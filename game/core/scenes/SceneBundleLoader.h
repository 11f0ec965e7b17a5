#pragma once

#include "engine/scene/Component.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/scenes/SceneBundle.h"

namespace Orvane::SceneLoading {

/// Loads a bundle of scenes. Unless told otherwise it replaces all that is open.
class SceneBundleLoader : public Engine::Component {
public:
    void LoadScenes();
    Engine::Task<ISceneLoadingService::LoadedScenes> LoadScenesAsync();
    /// Closes those of the bundle that are open.
    void UnloadScenes();
    Engine::Task<> UnloadScenesAsync();
    const SceneBundle* Bundle() const { return _sceneBundle.Get(); }

private:
    bool HasScenes() const;
    BatchOptions Options() const;

    LoadMode _loadMode = LoadMode::SINGLE;
    bool _showLoadingScreen = true;
    bool _activeOnLoad = true;
    bool _exitRace = false;
    Engine::Ref<SceneBundle> _sceneBundle;

    BOOST_DESCRIBE_CLASS(SceneBundleLoader, (Component), (LoadScenes, UnloadScenes), (),
                         (_loadMode, _showLoadingScreen, _activeOnLoad, _exitRace, _sceneBundle))
};

}  // namespace Orvane::SceneLoading
