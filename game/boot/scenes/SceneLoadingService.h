/*
 * Keeps the books on scenes loaded in batches: one list of those loaded and one of those set up,
 * whose lengths are compared to tell whether setup is over. Loading and unloading can each be
 * asked for with or without a task to await.
 */
#pragma once

#include "engine/base/Owner.h"
#include "game/boot/scenes/ISceneLoadingService.h"

namespace Orvane::SceneLoading {

class SceneLoadingService : public ISceneLoadingService, public Engine::Owner {
public:
    const LoadedScenes& Loaded() const override { return _loadedScenes; }
    bool AllSceneIsSetup() const override {
        // Compares only the counts: 2 reports for 3 loaded scenes give false, and two empty lists
        // give true.
        return _setupCompletedScenes.size() == _loadedScenes.size();
    }
    float PercentLoadedScenes() const override;

    void TriggerOnSetupComplete(const Engine::Object& object) override;
    void TriggerOnLoadingComplete() override;

    void LoadScenes(SceneList scenes, BatchOptions options) override;
    Engine::Task<LoadedScenes> LoadScenesAsync(SceneList scenes, BatchOptions options) override;
    void UnloadScene(std::string sceneName) override;
    Engine::Task<> UnloadSceneAsync(std::string sceneName) override;
    Engine::Task<> RebootSceneAsync() override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

private:
    using Entry = Engine::Share<Engine::SceneLoad>;

    // The list is taken by value, so a coroutine keeps its own copy while it is suspended.
    Engine::Task<> LoadBatch(SceneList scenes, BatchOptions options);
    Engine::Task<> LoadInBackground(SceneList scenes, BatchOptions options);
    void OnSceneUnloaded();
    void UnloadAllScenes();
    Entry Find(std::string_view sceneName) const;

    LoadedScenes _loadedScenes;
    // None stands for a scene that did not come through here.
    LoadedScenes _setupCompletedScenes;
    int _sceneSetupAndLoad = 0;  // scenes asked for since the last batch that replaced all
};

}  // namespace Orvane::SceneLoading
