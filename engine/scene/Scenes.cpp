#include "engine/scene/Scenes.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/base/Background.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneFile.h"

namespace Engine {
namespace {

constexpr std::string_view SceneKind = "Scene";

struct UnloadRequest {
    Ref<Scene> Target;
    Promise<> Done;
};

struct State {
    std::vector<Share<Scene>> Open;
    Share<Scene> Active;
    Share<Scene> Surviving;
    std::vector<std::string> StartOrder;
    std::vector<Share<SceneLoad>> Read;    // to be opened
    std::vector<Share<SceneLoad>> Opened;  // their started hooks are due in this frame
    std::vector<UnloadRequest> Unloads;
    bool RefusesLoads = false;
};

State& TheState() {
    static auto& state = *new State();
    return state;
}

}  // namespace

Scene& Scenes::Active() {
    State& state = TheState();
    if (!state.Active || !state.Active->IsLoaded()) {
        state.Active = state.Open.empty() ? nullptr : state.Open.back();
        if (!state.Active) return OpenEmpty("Empty");
    }
    return *state.Active;
}

void Scenes::SetActive(Scene& scene) { TheState().Active = Share<Scene>(&scene); }

Scene& Scenes::Surviving() {
    State& state = TheState();
    if (!state.Surviving) state.Surviving = MakeShare<Scene>("Surviving");
    return *state.Surviving;
}

const std::vector<Share<Scene>>& Scenes::Open() { return TheState().Open; }

Scene* Scenes::Find(std::string_view name) {
    for (const Share<Scene>& scene : Open())
        if (scene->Name() == name) return scene.Get();
    return nullptr;
}

Scene& Scenes::OpenEmpty(std::string name) {
    const Share<Scene> scene = MakeShare<Scene>(std::move(name));
    TheState().Open.push_back(scene);
    TheState().Active = scene;
    return *scene;
}

void Scenes::SetStartOrder(std::vector<std::string> addresses) { TheState().StartOrder = std::move(addresses); }

Share<SceneLoad> Scenes::Load(int index) {
    return Load(TheState().StartOrder.at(static_cast<std::size_t>(index)),
                {.Opening = SceneOpening::ReplacesAll, .BecomesActive = true});
}

Share<SceneLoad> Scenes::Load(std::string address, SceneLoadOptions options) {
    Share<SceneLoad> load = MakeShare<SceneLoad>(std::move(address), options);
    if (!TheState().RefusesLoads) ReadScene(load).Forget("[SCENES]");
    return load;
}

Task<> Scenes::ReadScene(Share<SceneLoad> load) {
    try {
        const AssetRecord* record = Assets::Index().Find(load->Address());
        if (!record || record->Kind != SceneKind)
            throw Error(fmt::format("there is no scene \"{}\"", load->Address()));
        load->_content = co_await Background::Run([file = Assets::Index().FileOf(*record)] {
            return std::make_shared<const JsonValue>(SceneFile::Read(file));
        });
        TheState().Read.push_back(load);
    } catch (...) {
        Log::Exception("scene " + load->Address());
        load->_done.Fail(std::current_exception());
    }
}

Task<> Scenes::Unload(Ref<Scene> scene) {
    UnloadRequest& request = TheState().Unloads.emplace_back();
    request.Target = scene;
    return request.Done.Task();
}

Signal<Scene&>& Scenes::Unloaded() {
    static auto& unloaded = *new Signal<Scene&>();
    return unloaded;
}

void Scenes::ApplyChanges() {
    State& state = TheState();
    std::vector<UnloadRequest> unloads;
    unloads.swap(state.Unloads);
    for (UnloadRequest& request : unloads) {
        if (Scene* scene = request.Target.Get()) Close(Share<Scene>(scene));
        request.Done.Settle();
    }

    std::vector<Share<SceneLoad>> loads;
    loads.swap(state.Read);
    std::stable_sort(loads.begin(), loads.end(), [](const auto& a, const auto& b) {
        return a->Options().Priority > b->Options().Priority;
    });
    for (const Share<SceneLoad>& load : loads)
        if (!state.RefusesLoads) OpenRead(*load);
}

void Scenes::OpenRead(SceneLoad& load) {
    State& state = TheState();
    if (load.Options().Opening == SceneOpening::ReplacesAll) {
        // The old scenes go first, hooks and all: what the new one creates must not find them.
        const std::vector<Share<Scene>> old = state.Open;
        for (const Share<Scene>& scene : old)
            Close(scene);
    }

    const std::size_t slash = load.Address().rfind('/');
    const std::string name = slash == std::string::npos ? load.Address() : load.Address().substr(slash + 1);
    if (Find(name)) Log::Warning(fmt::format("two open scenes are named {}", name));
    const Share<Scene> scene = MakeShare<Scene>(name);
    state.Open.push_back(scene);
    if (load.Options().BecomesActive || state.Open.size() == 1) state.Active = scene;
    load._scene = scene.Get();
    try {
        scene->Attach(SceneFile::Build(*load._content, load.Address()));
    } catch (...) {
        Log::Exception("scene " + load.Address());
    }
    load._content = nullptr;
    state.Opened.emplace_back(&load);
}

void Scenes::CompleteLoads() {
    std::vector<Share<SceneLoad>> opened;
    opened.swap(TheState().Opened);
    for (const Share<SceneLoad>& load : opened)
        load->_done.Settle();
}

void Scenes::Close(const Share<Scene>& scene) {
    State& state = TheState();
    if (!scene->IsLoaded()) return;
    while (!scene->_roots.empty())
        scene->_roots.back()->Destroy();
    Lifecycle::RunRemovals();
    scene->Die();
    std::erase(state.Open, scene);
    if (state.Active == scene) state.Active = state.Open.empty() ? nullptr : state.Open.back();
    Unloaded().Raise(*scene);
}

void Scenes::RefuseLoads() { TheState().RefusesLoads = true; }

void Scenes::CloseAll() {
    State& state = TheState();
    while (!state.Open.empty())
        Close(state.Open.back());
    if (state.Surviving) Close(state.Surviving);
    state.Surviving = nullptr;
}

void Scenes::Reset() {
    CloseAll();
    TheState() = {};
}

}  // namespace Engine
