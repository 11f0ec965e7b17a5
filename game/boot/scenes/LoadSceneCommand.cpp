/*
 * Loads scenes through an assigned loader as a command, either at once or as a task that may wait
 * for the end.
 */
#include "game/boot/scenes/LoadSceneCommand.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(LoadSceneCommand);

namespace {

constexpr const char* NoLoader = "SceneLoader component is not assigned.";

}  // namespace

void LoadSceneCommand::ExecuteSync() {
    // A missing loader is logged and the command ends without an exception.
    if (!_sceneLoader) return Engine::Log::Error(NoLoader);
    _sceneLoader->LoadScene();
}

Engine::Task<> LoadSceneCommand::ExecuteAsync(Engine::CancellationToken token,
                                              bool executeAndAwait) {
    if (token.IsCancelled()) co_return;
    if (!_sceneLoader) {
        Engine::Log::Error(NoLoader);
        co_return;
    }
    const auto load = _sceneLoader->LoadScenesAsync();
    if (executeAndAwait) {
        co_await load;
    } else {
        // Nobody awaits this load, so the command ends while it goes on.
        load.Forget("a scene");
    }
}

}  // namespace Orvane
