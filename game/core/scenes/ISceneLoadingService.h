#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneLoad.h"
#include "game/core/scenes/LoadMode.h"
#include "game/core/scenes/SceneReference.h"
#include "game/core/service/IService.h"

namespace Orvane::SceneLoading {

/// How a batch of scenes is loaded.
struct BatchOptions {
    LoadMode Mode = LoadMode::ADDITIVE;
    bool ShowLoadingScreen = false;
    /// Off for whoever tells the end of loading by himself: LoadScenes then doesn't.
    bool ActiveOnLoad = true;
    /// The loading screen may show a help page after a race.
    bool ExitRace = false;
};

/// Loads scenes in batches, and tells how far they are. Every scene that comes through here reports
/// once that it is set up; its manager does that.
class ISceneLoadingService : public Service::IService {
public:
    using LoadedScenes = std::vector<Engine::Share<Engine::SceneLoad>>;

    /// At the start of a batch: is the loading screen shown, and does the batch leave a race?
    Engine::Signal<bool, bool> OnStartLoading;
    Engine::Signal<> OnTriggerLoadingComplete;  // a scene has been loaded
    Engine::Signal<> OnTriggerSetupComplete;    // a scene has been set up
    Engine::Signal<> OnLoadingComplete;         // the whole batch has been loaded
    Engine::Signal<> OnSetupComplete;           // every loaded scene has been set up

    /// Those that came through here and are still open, in the order of their loading.
    virtual const LoadedScenes& Loaded() const = 0;
    virtual bool AllSceneIsSetup() const = 0;
    /// Of all open scenes and those on their way; loading and set-up count half each.
    virtual float PercentLoadedScenes() const = 0;
    /// Does the scene that this object lies in still wait for others of its batch?
    virtual bool IsBatchLoading(const Engine::Object& object) const = 0;

    /// The scene that this object lies in has been set up.
    virtual void TriggerOnSetupComplete(const Engine::Object& object) = 0;
    /// For whoever loaded a batch without activation.
    virtual void TriggerOnLoadingComplete() = 0;

    /// A restart gives up what is still on its way, and so does a batch that replaces everything:
    /// the earlier call then fails as cancelled.
    virtual void LoadScenes(SceneList scenes, BatchOptions options) = 0;
    /// Gives all scenes that are loaded then, those of earlier batches too.
    virtual Engine::Task<LoadedScenes> LoadScenesAsync(SceneList scenes, BatchOptions options) = 0;
    /// Only of a scene that came through here.
    virtual void UnloadScene(std::string sceneName) = 0;
    /// Of any open scene.
    virtual Engine::Task<> UnloadSceneAsync(std::string sceneName) = 0;
    /// Ends all services and begins again with the first scene.
    virtual Engine::Task<> RebootSceneAsync() = 0;
};

}  // namespace Orvane::SceneLoading
