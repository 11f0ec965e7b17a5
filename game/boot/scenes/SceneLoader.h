#pragma once

#include "engine/scene/Component.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/terms/BlackScreenType.h"

namespace Orvane::SceneLoading {

/// Loads its own scenes, behind the black cover if asked to. The loading screen takes the cover
/// away once they are set up.
class SceneLoader : public Engine::Component {
public:
    void LoadScene();
    Engine::Task<ISceneLoadingService::LoadedScenes> LoadScenesAsync();

private:
    bool HasScenes() const;
    Engine::Task<> LoadBehindCover();
    Engine::Task<> Cover() const;
    BatchOptions Options() const;

    LoadMode _loadMode = LoadMode::SINGLE;
    bool _showLoadingScreen = true;
    bool _activeOnLoad = true;
    bool _exitRace = false;
    bool _showFadeScreen = false;
    BlackScreenType _blackScreenType = BlackScreenType::ANIMATED;
    SceneList _scenes;

    BOOST_DESCRIBE_CLASS(SceneLoader, (Component), (LoadScene), (),
                         (_loadMode, _showLoadingScreen, _activeOnLoad, _exitRace, _showFadeScreen,
                          _blackScreenType, _scenes))
};

}  // namespace Orvane::SceneLoading
