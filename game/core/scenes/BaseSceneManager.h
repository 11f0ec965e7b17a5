#pragma once

#include "engine/scene/Component.h"
#include "game/core/scenes/ISceneLoadingService.h"

namespace Orvane {

/// Sets up a scene once the batch that it came with has been loaded, and then reports it. Every
/// scene that is loaded through the service has exactly one: without its report, loading never
/// ends.
class BaseSceneManager : public Engine::Component {
public:
    void OnCreated() override;
    /// For events of scene files: new objects go into this scene from here on.
    void SetActiveSceneInvoke();

protected:
    /// Sets up the scene. It runs once, and the scene is reported when it ends.
    virtual Engine::Task<> OnLoadingComplete() = 0;
    /// The failure is in the log already. Unless told otherwise, the scene is reported all the
    /// same, and the game goes on with what there is.
    virtual Engine::Task<> OnSetupFailed();
    /// What the log calls it, before the reason.
    virtual std::string FailedSetup() const;

    /// For a set-up that opens further scenes: it reports its own before.
    void OnSetupCompleted();
    /// For a game that can't go on: the player starts it again or leaves it.
    Engine::Task<> AskToRestart();

    Engine::Share<SceneLoading::ISceneLoadingService> _sceneLoadingService;

private:
    void HearLoadingComplete();
    Engine::Task<> SetUp();

    BOOST_DESCRIBE_CLASS(BaseSceneManager, (Component), (SetActiveSceneInvoke), (), ())
};

}  // namespace Orvane
