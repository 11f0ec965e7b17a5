/*
 * Keeps the list of open scenes and carries out requests to load and unload them at one point of
 * the frame. Asking for a load queues it at once while its JSON is read in the background;
 * ApplyChanges then closes what was asked to go and opens what is read, so unloads come before
 * loads. A load's promise settles later, in CompleteLoads, which must follow ApplyChanges in the
 * frame, after the started hooks. The queues, the active scene and the surviving one share a
 * single state object, which hooks may change while these methods run, hence the copies and swaps
 * before loops.
 */
#include "engine/scene/Scenes.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Background.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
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

// Surviving is kept out of Open, so a load that replaces everything doesn't reach it. A load
// leaves Asked when it is opened, given up or fails to be read.
struct ScenesState {
    std::vector<Share<Scene>> Open;
    Share<Scene> Active;
    Share<Scene> Surviving;
    std::vector<std::string> StartOrder;
    std::vector<Share<SceneLoad>> Asked;  // on their way, in order of the calls
    std::vector<Share<SceneLoad>> Ended;  // told so once the started hooks of this frame have run
    std::vector<UnloadRequest> Unloads;
    bool RefusesLoads = false;
};

ScenesState& TheScenes() {
    // Allocated once and not destroyed at exit, so code that runs during static destruction can
    // still reach it.
    static auto& state = *new ScenesState();
    return state;
}

}  // namespace

// When the active scene is unset or closed, the one opened last takes over; with none open, an
// empty scene is made on the spot. A mere question can therefore open a scene.
Scene& Scenes::Active() {
    ScenesState& state = TheScenes();
    if (!state.Active || !state.Active->IsLoaded()) {
        state.Active = state.Open.empty() ? nullptr : state.Open.back();
        if (!state.Active) return OpenEmpty("Empty");
    }
    return *state.Active;
}

void Scenes::SetActive(Scene& scene) {
    TheScenes().Active = Share<Scene>(&scene);
}

Scene& Scenes::Surviving() {
    ScenesState& state = TheScenes();
    if (!state.Surviving) state.Surviving = MakeShare<Scene>("Surviving");
    return *state.Surviving;
}

const std::vector<Share<Scene>>& Scenes::Open() {
    return TheScenes().Open;
}

// A copy, unlike Open, so the caller may open or close scenes while walking it. Asking for it
// creates the surviving scene if there is none yet.
std::vector<Share<Scene>> Scenes::All() {
    std::vector<Share<Scene>> all = Open();
    all.emplace_back(&Surviving());
    return all;
}

Scene* Scenes::Find(std::string_view name) {
    for (const Share<Scene>& scene : Open())
        if (scene->Name() == name) return scene.Get();
    return nullptr;
}

// Unlike a load, this takes effect inside the call: the scene is open and active on return.
Scene& Scenes::OpenEmpty(std::string name) {
    const Share<Scene> scene = MakeShare<Scene>(std::move(name));
    TheScenes().Open.push_back(scene);
    TheScenes().Active = scene;
    return *scene;
}

void Scenes::SetStartOrder(std::vector<std::string> addresses) {
    TheScenes().StartOrder = std::move(addresses);
}

Share<SceneLoad> Scenes::Load(int index) {
    // A negative index becomes a huge unsigned number, so at() throws for it as for one past the
    // end.
    return Load(TheScenes().StartOrder.at(static_cast<std::size_t>(index)),
                {.Opening = SceneOpening::ReplacesAll, .BecomesActive = true});
}

Task<SceneContent> Scenes::Read(std::string address) {
    const AssetRecord* record = Assets::Index().Find(address);
    if (!record || record->Kind != SceneKind)
        throw Error(fmt::format("there is no scene \"{}\"", address));
    // The path is looked up here, before the work moves to the background; only the reading and
    // parsing run there.
    co_return co_await Background::Run([file = Assets::Index().FileOf(*record)] {
        return SceneContent(std::make_shared<JsonValue>(SceneFile::Read(file)));
    });
}

Share<SceneLoad> Scenes::Load(std::string address, SceneLoadOptions options) {
    // Read gets its own copy of the address before the next line moves it away.
    Task<SceneContent> content = TheScenes().RefusesLoads ? Task<SceneContent>() : Read(address);
    return Load(std::move(address), options, std::move(content));
}

Share<SceneLoad> Scenes::Load(std::string address, SceneLoadOptions options,
                              Task<SceneContent> content) {
    Share<SceneLoad> load = MakeShare<SceneLoad>(std::move(address), options);
    if (TheScenes().RefusesLoads) return load;
    // Queued before the wait begins, so that a read which fails at once finds the load in Asked
    // and can take it out.
    TheScenes().Asked.push_back(load);
    AwaitContent(load, std::move(content)).Forget("[SCENES]");
    return load;
}

Task<> Scenes::AwaitContent(Share<SceneLoad> load, Task<SceneContent> content) {
    try {
        load->_content = co_await content;
    } catch (...) {
        // A failed load must leave the queue: one that replaces everything would otherwise hold up
        // all later ones in TakeReady for good.
        std::erase(TheScenes().Asked, load);
        Log::Exception("scene " + load->Address());
        load->_done.Fail(std::current_exception());
    }
}

Task<> Scenes::Unload(Ref<Scene> scene) {
    UnloadRequest& request = TheScenes().Unloads.emplace_back();
    request.Target = scene;
    return request.Done.Task();
}

Task<> Scenes::Unload(const SceneLoad& load) {
    ScenesState& state = TheScenes();
    // One that is still on its way no longer opens.
    const auto place = std::ranges::find(state.Asked, &load, &Share<SceneLoad>::Get);
    if (place != state.Asked.end()) {
        // Ended takes its share before Asked gives up its own, so the load stays alive for the
        // last line. Its scene is still none, and unloading none simply settles at the next
        // ApplyChanges.
        state.Ended.push_back(*place);
        state.Asked.erase(place);
    }
    return Unload(load.Scene());
}

Signal<Scene&>& Scenes::Unloaded() {
    static auto& unloaded = *new Signal<Scene&>();
    return unloaded;
}

void Scenes::ApplyChanges() {
    ScenesState& state = TheScenes();
    std::vector<UnloadRequest> unloads;
    // Hooks that run while a scene closes may ask for more unloads. Those land in the emptied list
    // and wait for the next call, and the loop's own list stays unchanged.
    unloads.swap(state.Unloads);
    for (UnloadRequest& request : unloads) {
        if (Scene* scene = request.Target.Get()) Close(Share<Scene>(scene));
        request.Done.Settle();
    }

    for (const Share<SceneLoad>& load : TakeReady())
        if (!state.RefusesLoads) OpenRead(*load);
}

// Files are read at different speeds, and that must not decide what stays open: what was asked for
// before a load that replaces everything goes with the old scenes, what was asked for after it
// waits.
std::vector<Share<SceneLoad>> Scenes::TakeReady() {
    // Say A is read, B is not, and R replaces all, followed by C, which is read. With R read, A
    // and B are given up and R and C open. With R unread, A opens, while B, R and C stay in Asked
    // in that order.
    ScenesState& state = TheScenes();
    std::vector<Share<SceneLoad>> ready;
    std::vector<Share<SceneLoad>> waiting;
    bool isHeldUp = false;
    for (const Share<SceneLoad>& load : state.Asked) {
        const bool replacesAll = load->Options().Opening == SceneOpening::ReplacesAll;
        if (isHeldUp || !load->_content) {
            isHeldUp |= replacesAll;
            waiting.push_back(load);
            continue;
        }
        if (replacesAll) {
            for (std::vector<Share<SceneLoad>>* earlier : {&ready, &waiting}) {
                // Given up, not failed: their promises settle with the others in CompleteLoads,
                // and they have no scene.
                state.Ended.insert(state.Ended.end(), earlier->begin(), earlier->end());
                earlier->clear();
            }
        }
        ready.push_back(load);
    }
    state.Asked = std::move(waiting);

    const auto comesFirst = [](const Share<SceneLoad>& a, const Share<SceneLoad>& b) {
        const bool aReplaces = a->Options().Opening == SceneOpening::ReplacesAll;
        const bool bReplaces = b->Options().Opening == SceneOpening::ReplacesAll;
        return aReplaces != bReplaces ? aReplaces : a->Options().Priority > b->Options().Priority;
    };
    // At most one load that replaces everything is left here, and it must open first whatever its
    // priority, or it would close those opened before it. Equal priorities keep the order of the
    // calls.
    std::ranges::stable_sort(ready, comesFirst);
    return ready;
}

void Scenes::OpenRead(SceneLoad& load) {
    ScenesState& state = TheScenes();
    if (load.Options().Opening == SceneOpening::ReplacesAll) {
        // The old scenes go first, hooks and all: what the new one creates must not find them.
        const std::vector<Share<Scene>> old = state.Open;
        for (const Share<Scene>& scene : old)
            Close(scene);
    }

    // "levels/Duel" gives the name "Duel"; an address without a slash is the name itself.
    const std::size_t slash = load.Address().rfind('/');
    const std::string name =
        slash == std::string::npos ? load.Address() : load.Address().substr(slash + 1);
    if (Find(name)) Log::Warning(fmt::format("two open scenes are named {}", name));
    const Share<Scene> scene = MakeShare<Scene>(name, load.Address());
    // The scene is in Open, and active if it is to be, before its objects are built and attached,
    // so what runs then already finds it. A scene that is alone becomes active even if not asked
    // to.
    state.Open.push_back(scene);
    if (load.Options().BecomesActive || state.Open.size() == 1) state.Active = scene;
    load._scene = scene.Get();
    try {
        scene->Attach(SceneFile::Build(*load._content, load.Address()));
    } catch (...) {
        Log::Exception("scene " + load.Address());
        load._done.Fail(std::current_exception());
        Close(scene);
    }
    load._content = nullptr;
    state.Ended.emplace_back(&load);
}

void Scenes::CompleteLoads() {
    std::vector<Share<SceneLoad>> ended;
    // Settling may wake code that ends further loads; those go into the fresh list for the next
    // call.
    ended.swap(TheScenes().Ended);
    for (const Share<SceneLoad>& load : ended)
        load->_done.Settle();
}

// The share passed in must not be the one inside Open: erasing that would pull it away while it is
// still used below. A scene that is already closed is left alone.
void Scenes::Close(const Share<Scene>& scene) {
    ScenesState& state = TheScenes();
    if (!scene->IsLoaded()) return;
    // The hooks of what goes may make new objects here. Two that make each other must not hang.
    for (int round = 0; round < 100 && !scene->_roots.empty(); ++round) {
        while (!scene->_roots.empty())
            scene->_roots.back()->Destroy();
        Lifecycle::RunRemovals();
    }
    scene->Die();
    std::erase(state.Open, scene);
    // The scene is out of Open by now, so the fallback can't choose it again.
    if (state.Active == scene) state.Active = state.Open.empty() ? nullptr : state.Open.back();
    // A listener that throws is logged, so the caller can go on with its remaining scenes.
    try {
        Unloaded().Raise(*scene);
    } catch (...) {
        Log::Exception("closing the scene " + scene->Name());
    }
}

void Scenes::RefuseLoads() {
    TheScenes().RefusesLoads = true;
}

void Scenes::CloseAll() {
    ScenesState& state = TheScenes();
    // What closes may open an empty scene for new objects, or let one survive once more.
    for (int round = 0; round < 1000; ++round) {
        // The newest open scene goes first and the surviving one last. Taking it out of the state
        // before closing means that hooks asking for it get a new one, which a later round closes.
        const Share<Scene> next =
            state.Open.empty() ? std::exchange(state.Surviving, nullptr) : state.Open.back();
        if (!next) return;
        Close(next);
    }
}

void Scenes::Reset() {
    CloseAll();
    // Assigned in place, so references to the state stay valid. The queues and the start order are
    // emptied, and loads are accepted again.
    TheScenes() = {};
}

}  // namespace Engine
