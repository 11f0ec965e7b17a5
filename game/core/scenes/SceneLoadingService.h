/*
 * Keeps two lists, the loaded scenes and those whose setup is complete, and tells from their
 * lengths whether everything is ready. Loads and unloads come in two forms, one that returns
 * nothing and one that hands back a task to wait for. The scenes of one call share a counted
 * batch, which the service lists and the loading task holds.
 */
#pragma once

#include "engine/base/Owner.h"
#include "game/core/scenes/ISceneLoadingService.h"

namespace Orvane::SceneLoading {

class SceneLoadingService : public ISceneLoadingService, public Engine::Owner {
public:
    const LoadedScenes& Loaded() const override { return _loadedScenes; }
    // Only the counts are compared: three loaded and two set up gives false. With nothing loaded
    // it is true, so EndOfStart asks for a screen as well.
    bool AllSceneIsSetup() const override {
        return _setupCompletedScenes.size() == _loadedScenes.size();
    }
    float PercentLoadedScenes() const override;
    bool IsBatchLoading(const Engine::Object& object) const override;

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

    /// The scenes of one call, while they are loaded one after the other.
    struct Batch : Engine::Counted {
        LoadedScenes Begun;  // the last of them is still on its way
        std::size_t Missing = 0;
        bool IsGivenUp = false;
    };

    Engine::Task<> LoadBatch(SceneList scenes, BatchOptions options);
    Engine::Task<> LoadInBackground(SceneList scenes, BatchOptions options);
    Engine::Task<> LoadEach(Engine::Share<Batch> batch, SceneList scenes, BatchOptions options);
    void GiveUpBatches();
    void OnSceneUnloaded();
    void UnloadAllScenes();
    Entry Find(std::string_view sceneName) const;

    // Shares, because LoadEach holds its batch too and may still need it after it has left this
    // list.
    std::vector<Engine::Share<Batch>> _batches;
    LoadedScenes _loadedScenes;
    LoadedScenes _setupCompletedScenes;
};

}  // namespace Orvane::SceneLoading
