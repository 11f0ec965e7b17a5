/*
 * Runs a scene's unload as a command, either waited for or left to itself. Both ways of executing
 * get their unloader from one lookup and end quietly when it finds none, as the lookup has already
 * logged the error.
 */
#include "game/core/scenes/UnloadCurrentSceneCommand.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(UnloadCurrentSceneCommand);

void UnloadCurrentSceneCommand::ExecuteSync() {
    if (SceneLoading::SceneUnloader* unloader = Unloader()) unloader->UnloadCurrentScene();
}

Engine::Task<> UnloadCurrentSceneCommand::ExecuteAsync(Engine::CancellationToken token,
                                                       bool executeAndAwait) {
    // The only look at the token: a cancelled one prevents the unload from starting.
    if (token.IsCancelled()) co_return;
    SceneLoading::SceneUnloader* unloader = Unloader();
    if (!unloader) co_return;
    const Engine::Task<> unload = unloader->UnloadCurrentSceneAsync();
    if (executeAndAwait) {
        co_await unload;
    } else {
        // Nobody waits here, so the command ends while the unload may still be running.
        unload.Forget("the end of a scene");
    }
}

// The assigned unloader wins over one on the same object. Callers must check for null.
SceneLoading::SceneUnloader* UnloadCurrentSceneCommand::Unloader() const {
    SceneLoading::SceneUnloader* unloader = _sceneUnloader.Get();
    if (!unloader) unloader = GetObject().Get<SceneLoading::SceneUnloader>();
    if (!unloader) Engine::Log::Error("SceneUnloader component is not assigned.");
    return unloader;
}

}  // namespace Orvane
