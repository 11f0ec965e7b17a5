/*
 * Loads scenes in batches, keeps track of which are loaded and set up, and raises a signal at each
 * stage. Both load calls go through LoadBatch, which enters the batch in _batches, lets LoadEach
 * open its scenes one after another, and takes it out again. After that OnLoadingComplete makes
 * the scene managers start their set-ups, and each reports back to TriggerOnSetupComplete.
 * OnSetupComplete follows when _setupCompletedScenes has grown as long as _loadedScenes. Scenes
 * that close leave both lists through OnSceneUnloaded.
 */
#include "game/core/scenes/SceneLoadingService.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <malloc.h>

#include <algorithm>

#include "engine/base/Background.h"
#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/Reboot.h"

namespace Orvane::SceneLoading {

using namespace Engine;
using Debugger::OrvaneLogger;

namespace {

std::string Addresses(const SceneList& scenes) {
    std::vector<std::string_view> addresses;
    for (const SceneReference& scene : scenes)
        addresses.push_back(scene.Address);
    return fmt::format("{}", fmt::join(addresses, " - "));
}

/// Of what was needed only for loading. By itself it would stay with the process: more than 100 MB
/// in a race.
Task<> ReturnMemory() {
    constexpr auto UntilPicturesAreShown = std::chrono::seconds(3);
    co_await Delay(UntilPicturesAreShown);
    // malloc_trim hands free heap pages back to the system; with 0 it keeps no spare room at the
    // top of the heap.
    co_await Background::Run([] { malloc_trim(0); });
}

}  // namespace

// Each scene counts as two steps. With 2 scenes loaded, 1 of them set up and 2 still missing, 3 of
// 8 steps are done, which gives 0.375.
float SceneLoadingService::PercentLoadedScenes() const {
    std::size_t scenes = _loadedScenes.size();
    for (const Share<Batch>& batch : _batches)
        scenes += batch->Missing;
    if (scenes == 0) return 0;
    const auto done = static_cast<float>(_loadedScenes.size() + _setupCompletedScenes.size());
    return done / (2 * static_cast<float>(scenes));
}

bool SceneLoadingService::IsBatchLoading(const Object& object) const {
    const auto holdsIt = [&](const Entry& entry) {
        return object.Scene() && entry->Scene().Get() == object.Scene();
    };
    // A batch has left _batches before its OnLoadingComplete is raised by the load calls, so its
    // own managers get false by then. An object without a scene matches nothing.
    return std::ranges::any_of(_batches, [&](const Share<Batch>& batch) {
        return std::ranges::any_of(batch->Begun, holdsIt);
    });
}

void SceneLoadingService::TriggerOnSetupComplete(const Object& object) {
    const std::string name = object.Scene() ? object.Scene()->Name() : "";
    OrvaneLogger::Log("[SCENE LOADING SERVICE] Setup completed for scene: " + name);
    Entry entry = Find(name);
    // One that is just being replaced, or that did not come through here, completes nothing.
    if (!entry) return;
    // Counted twice, one scene could stand in for another: of 2 loaded scenes, the first reporting
    // twice would end the set-up without the second.
    if (std::ranges::find(_setupCompletedScenes, entry) != _setupCompletedScenes.end()) return;

    _setupCompletedScenes.push_back(std::move(entry));
    OnTriggerSetupComplete.Raise();
    // With 3 scenes loaded, the first two reports stop here and the third goes on. A further batch
    // makes the loaded list longer again, so the signal comes once more when its scenes are set
    // up.
    if (_setupCompletedScenes.size() < _loadedScenes.size()) return;
    Log::Info(
        "<color=cyan>[SCENE LOADING SERVICE] All loaded scenes have completed setup. Triggering "
        "OnSetupComplete event.</color>");
    OnSetupComplete.Raise();
    ReturnMemory().Forget("returning memory");
}

void SceneLoadingService::TriggerOnLoadingComplete() {
    Log::Info("<color=cyan>[SCENE LOADING SERVICE] Triggering OnLoadingComplete event.</color>");
    OnLoadingComplete.Raise();
}

void SceneLoadingService::LoadScenes(SceneList scenes, BatchOptions options) {
    LoadInBackground(std::move(scenes), options).Forget("loading scenes");
}

Task<> SceneLoadingService::LoadInBackground(SceneList scenes, BatchOptions options) {
    if (!scenes.empty())
        OrvaneLogger::Log(
            fmt::format("[SCENE LOADING SERVICE] Loading {} scene(s) ({}) with mode {}",
                        scenes.size(), Addresses(scenes), EnumName(options.Mode)));
    // Noted before the list is moved away, since its content can't be relied on afterwards.
    const bool isEmpty = scenes.empty();
    co_await LoadBatch(std::move(scenes), options);
    // With ActiveOnLoad off, the managers of the new scenes go on waiting until somebody calls
    // TriggerOnLoadingComplete.
    if (!isEmpty && options.ActiveOnLoad) OnLoadingComplete.Raise();
}

Task<SceneLoadingService::LoadedScenes> SceneLoadingService::LoadScenesAsync(SceneList scenes,
                                                                             BatchOptions options) {
    const bool isEmpty = scenes.empty();
    co_await LoadBatch(std::move(scenes), options);
    if (isEmpty) co_return LoadedScenes();
    OnLoadingComplete.Raise();
    // Copied after the handlers have run, so a scene that closed meanwhile and has left the list
    // isn't handed out.
    co_return _loadedScenes;
}

Task<> SceneLoadingService::LoadBatch(SceneList scenes, BatchOptions options) {
    if (scenes.empty()) {
        Log::Warning("No scenes to load.");
        co_return;
    }
    if (options.Mode == LoadMode::SINGLE) {
        // This must come before the new batch joins _batches, or the batch would give up itself.
        GiveUpBatches();
        // Both lists are emptied at once, though the old scenes stay open until the first new one
        // replaces them. A late report from an old scene then finds no entry and can't count for
        // the new batch.
        _loadedScenes.clear();
        _setupCompletedScenes.clear();
    }
    const Share<Batch> batch = MakeShare<Batch>();
    // The whole batch counts from the start, so PercentLoadedScenes knows the total before the
    // first scene is there.
    batch->Missing = scenes.size();
    _batches.push_back(batch);
    // The failure is held back until the batch is out of the list. Left there, it would keep its
    // missing scenes in the percentage and IsBatchLoading true for those that it has opened.
    const std::exception_ptr failure =
        co_await FailureOf(LoadEach(batch, std::move(scenes), options));
    std::erase(_batches, batch);
    if (failure) std::rethrow_exception(failure);
}

Task<> SceneLoadingService::LoadEach(Share<Batch> batch, SceneList scenes, BatchOptions options) {
    OnStartLoading.Raise(options.ShowLoadingScreen, options.ExitRace);
    // A race ends with all that it has opened. What the game stands on stays, which a single load
    // would close, too: the loading screen, and the first scene.
    if (options.ExitRace && options.Mode == LoadMode::ADDITIVE)
        co_await Screens::Close(Share<ISceneLoadingService>(this));
    // All reads are requested before the first scene opens, but the opening itself goes one by
    // one, in the order of the list.
    std::vector<Task<SceneContent>> contents;
    for (const SceneReference& scene : scenes)
        contents.push_back(Scenes::Read(scene.Address));
    for (std::size_t i = 0; i < scenes.size(); ++i) {
        const SceneReference& scene = scenes[i];
        OrvaneLogger::Log("[SCENE LOADING SERVICE] Starting to load scene: " + scene.Address);
        // Only the first scene of a SINGLE batch replaces what is open; a later one doing so would
        // close those before it. With A and B, A replaces everything and becomes active, and B is
        // added beside it.
        const bool replacesAll = options.Mode == LoadMode::SINGLE && batch->Begun.empty();
        const Entry entry = Scenes::Load(
            scene.Address,
            {.Opening = replacesAll ? SceneOpening::ReplacesAll : SceneOpening::Additional,
             .BecomesActive = replacesAll},
            std::move(contents[i]));
        // Entered before the wait, so that GiveUpBatches can unload a scene that is still on its
        // way, and IsBatchLoading can already find it.
        batch->Begun.push_back(entry);
        co_await entry->Done();
        // The batch may have been given up during the wait. Going on would put its scene into
        // lists that have been cleared for another batch.
        if (batch->IsGivenUp) throw Cancelled();
        // No wait lies between this and the entry in _loadedScenes, so the total in
        // PercentLoadedScenes stays the same. A scene that has closed again drops out of it.
        --batch->Missing;
        if (!entry->Scene()) continue;  // closed again already
        _loadedScenes.push_back(entry);
        OnTriggerLoadingComplete.Raise();
        if (batch->IsGivenUp) throw Cancelled();  // by a handler
    }
}

void SceneLoadingService::GiveUpBatches() {
    // The list is emptied before the loop, because a batch that ends erases itself from _batches
    // and would otherwise disturb the walk.
    for (const Share<Batch>& batch : std::exchange(_batches, {})) {
        batch->IsGivenUp = true;
        // Only the last begun scene can still be loading, as each is awaited before the next. The
        // earlier ones are left to the replacing load or to UnloadAllScenes.
        if (!batch->Begun.empty()) Scenes::Unload(*batch->Begun.back()).Forget("an unload");
    }
}

void SceneLoadingService::UnloadScene(std::string sceneName) {
    if (sceneName.empty())
        return Log::Warning("[SCENE LOADING SERVICE] Scene name is null or empty.");
    OrvaneLogger::Log("[SCENE LOADING SERVICE] Unloading scene: " + sceneName);
    if (const Entry entry = Find(sceneName)) return Scenes::Unload(*entry).Forget("an unload");
    Log::Error(fmt::format("[SCENE LOADING SERVICE] Scene {} is not loaded. Unloading failed.",
                           sceneName));
}

Task<> SceneLoadingService::UnloadSceneAsync(std::string sceneName) {
    if (sceneName.empty()) {
        Log::Warning("[SCENE LOADING SERVICE] Scene name is null or empty.");
        co_return;
    }
    OrvaneLogger::Log("[SCENE LOADING SERVICE] Unloading scene asynchronously: " + sceneName);
    if (Scene* scene = Scenes::Find(sceneName)) {
        co_await Scenes::Unload(scene);
    } else {
        Log::Error(
            fmt::format("[SCENE LOADING SERVICE] Scene {} is not loaded. Unloading failed. There "
                        "is no open scene of this name.",
                        sceneName));
    }
}

Task<> SceneLoadingService::RebootSceneAsync() {
    return Service::Reboot(Service::PendingSaves::Flush);
}

Task<> SceneLoadingService::OnRegistered() {
    Scenes::Unloaded().Add(*this, &SceneLoadingService::OnSceneUnloaded);
    co_return;
}

Task<> SceneLoadingService::OnUnregistered() {
    // Unsubscribed first, so that the unloads below can't make OnSceneUnloaded erase from
    // _loadedScenes while UnloadAllScenes walks it.
    Scenes::Unloaded().Remove(*this, &SceneLoadingService::OnSceneUnloaded);
    GiveUpBatches();
    // Needs the entries of _loadedScenes, so the lists are cleared only after it.
    UnloadAllScenes();
    _loadedScenes.clear();
    _setupCompletedScenes.clear();
    OnStartLoading.RemoveAll();
    OnLoadingComplete.RemoveAll();
    OnSetupComplete.RemoveAll();
    co_return;
}

void SceneLoadingService::OnSceneUnloaded() {
    // It is closed by now, so its entry no longer leads to it.
    const auto isGone = [](const Entry& entry) { return !entry->Scene(); };
    // Both lists must lose the scene. Left among the completed ones, it would make up for a scene
    // that is still being set up.
    std::erase_if(_loadedScenes, isGone);
    std::erase_if(_setupCompletedScenes, isGone);
}

void SceneLoadingService::UnloadAllScenes() {
    // Backwards, so the scene that was loaded last is the first to be unloaded.
    for (auto entry = _loadedScenes.rbegin(); entry != _loadedScenes.rend(); ++entry)
        if ((*entry)->Scene()) Scenes::Unload(**entry).Forget("an unload");
}

SceneLoadingService::Entry SceneLoadingService::Find(std::string_view sceneName) const {
    // Of several open scenes with the same name, the one loaded first is found.
    for (const Entry& entry : _loadedScenes)
        if (entry->Scene() && entry->Scene()->Name() == sceneName) return entry;
    return nullptr;
}

}  // namespace Orvane::SceneLoading
