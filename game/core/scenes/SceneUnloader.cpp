/*
 * Turns a component's own scene into an unload request to the scene loading service. Both entry
 * points first ask for the scene's name and do nothing more when it is empty; they differ only in
 * whether the caller can wait for the end.
 */
#include "game/core/scenes/SceneUnloader.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::SceneLoading {

using Service::ServiceLocator;

REGISTER_COMPONENT(SceneUnloader);

void SceneUnloader::UnloadCurrentScene() {
    const std::string name = NameForUnload();
    // Need throws when no scene loading service is registered, so a caller during a restart must
    // expect that.
    if (!name.empty()) ServiceLocator::Current().Need<ISceneLoadingService>()->UnloadScene(name);
}

Engine::Task<> SceneUnloader::UnloadCurrentSceneAsync() {
    const std::string name = NameForUnload();
    if (!name.empty())
        co_await ServiceLocator::Current().Need<ISceneLoadingService>()->UnloadSceneAsync(name);
}

// An object without a scene and a scene without a name both give an empty string, which the
// callers take as the sign to stop.
std::string SceneUnloader::NameForUnload() const {
    const std::string name = GetObject().Scene() ? GetObject().Scene()->Name() : "";
    if (name.empty()) {
        Engine::Log::Error("Can't unload current scene.");
    } else {
        Debugger::OrvaneLogger::Log("Unloading current scene : " + name);
    }
    return name;
}

}  // namespace Orvane::SceneLoading
