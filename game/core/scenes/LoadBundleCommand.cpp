/*
 * Runs the loading of a bundle as a command, either awaited or left to itself. Load hands the work
 * to the loader on the same object, then closes the bundle's scenes if this command is gone by
 * then.
 */
#include "game/core/scenes/LoadBundleCommand.h"

#include "engine/scene/Register.h"
#include "game/core/scenes/Screens.h"

namespace Orvane {

REGISTER_COMPONENT(LoadBundleCommand);

SceneLoading::SceneBundleLoader& LoadBundleCommand::Loader() const {
    return GetObject().GetOrAdd<SceneLoading::SceneBundleLoader>();
}

Engine::Task<> LoadBundleCommand::ExecuteAsync(Engine::CancellationToken token,
                                               bool executeAndAwait) {
    // The token counts only here: a load that has begun isn't stopped by it.
    if (token.IsCancelled()) co_return;
    const Engine::Task<> load = Load();
    if (executeAndAwait) {
        co_await load;
    } else {
        load.Forget("a bundle of scenes");
    }
}

Engine::Task<> LoadBundleCommand::Load() const {
    const SceneLoading::SceneBundle* const bundle = Loader().Bundle();
    // Copied before the wait, because the loader may be gone together with this object afterwards.
    const SceneLoading::SceneList scenes = bundle ? bundle->Scenes : SceneLoading::SceneList();
    co_await Loader().LoadScenesAsync();
    if (IsAlive()) co_return;
    for (const SceneLoading::SceneReference& scene : scenes)
        SceneLoading::Screens::CloseOne(scene.Address);
}

}  // namespace Orvane
