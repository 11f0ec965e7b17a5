/*
 * Loads a bundle of scenes as a command, through the loader on its own object.
 */
#include "game/boot/scenes/LoadBundleCommand.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(LoadBundleCommand);

SceneLoading::SceneBundleLoader& LoadBundleCommand::Loader() const {
    return GetObject().GetOrAdd<SceneLoading::SceneBundleLoader>();
}

Engine::Task<> LoadBundleCommand::ExecuteAsync(Engine::CancellationToken token,
                                               bool executeAndAwait) {
    // Checked only before the load begins; the token is not handed on to it.
    if (token.IsCancelled()) co_return;
    const auto load = Loader().LoadScenesAsync();
    if (executeAndAwait) co_await load;
}

}  // namespace Orvane
