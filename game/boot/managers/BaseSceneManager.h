#pragma once

#include "engine/scene/Component.h"
#include "game/boot/scenes/ISceneLoadingService.h"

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
    /// Sets up the scene, then calls OnSetupCompleted.
    virtual void OnLoadingComplete() = 0;
    void OnSetupCompleted();

    Engine::Share<SceneLoading::ISceneLoadingService> _sceneLoadingService;

private:
    void HearLoadingComplete() { OnLoadingComplete(); }

    BOOST_DESCRIBE_CLASS(BaseSceneManager, (Component), (SetActiveSceneInvoke), (), ())
};

}  // namespace Orvane
