/*
 * Waits for the first screen after a start and closes what was opened beside the scene that stays.
 * The wait polls once a frame and hands the scene service to its caller, who can pass it on to
 * Close.
 */
#include "game/core/scenes/Screens.h"

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::SceneLoading::Screens {

using namespace Engine;

namespace {

constexpr double LongestStart = 60;  // s

}  // namespace

Task<Share<ISceneLoadingService>> EndOfStart() {
    const double start = Time::RealTime();
    while (Time::RealTime() - start < LongestStart) {
        // Looked up anew in every frame, since a restart puts another locator in place of this
        // one.
        const Service::ServiceLocator& services = Service::ServiceLocator::Current();
        // Has comes first because Get logs a warning for a missing service, which would repeat in
        // every frame of the wait.
        auto scenes = services.Has<ISceneLoadingService>() ? services.Get<ISceneLoadingService>()
                                                           : Share<ISceneLoadingService>();
        // The first screen stands beside the scene that stays open.
        const bool hasScreen =
            scenes && (scenes->Loaded().size() > 1 || Scenes::Find(StandName) != nullptr);
        if (hasScreen && scenes->AllSceneIsSetup()) co_return std::move(scenes);
        co_await NextFrame();
    }
    throw TimedOut("the game doesn't reach its first screen");
}

Task<> Close(Share<ISceneLoadingService> scenes) {
    std::vector<Task<>> unloads;
    // Starts at 1: the scene at index 0 is the one that stays open. With three scenes loaded,
    // those at 1 and 2 are unloaded.
    for (std::size_t i = 1; i < scenes->Loaded().size(); ++i)
        unloads.push_back(Scenes::Unload(*scenes->Loaded()[i]));
    unloads.push_back(Scenes::Unload(Ref<Scene>(Scenes::Find(StandName))));
    co_await AllOf(std::move(unloads));
}

void CloseOne(std::string_view address) {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<ISceneLoadingService>()) return;
    // Walks a copy, so that an unload may change the service's list meanwhile. Each load with this
    // address is closed, not just the first.
    for (const Share<SceneLoad>& load : std::vector(services.Get<ISceneLoadingService>()->Loaded()))
        if (load->Address() == address) Scenes::Unload(*load).Forget("closing a scene");
}

}  // namespace Orvane::SceneLoading::Screens
