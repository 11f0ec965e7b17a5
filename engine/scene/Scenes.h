#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/SceneLoad.h"

namespace Engine {

/// The open scenes. Opening and closing take effect at the start of a frame, never inside the call.
class Scenes {
public:
    /// New objects without a parent go here. There is always one.
    static Scene& Active();
    static void SetActive(Scene& scene);
    /// For what no load closes.
    static Scene& Surviving();
    static const std::vector<Share<Scene>>& Open();
    /// The open ones, then the one that no load closes.
    static std::vector<Share<Scene>> All();
    static Scene* Find(std::string_view name);

    /// Reads a scene's file in the background. Who knows early what he will load needn't wait for
    /// it.
    static Task<SceneContent> Read(std::string address);
    static Share<SceneLoad> Load(std::string address, SceneLoadOptions options = {});
    static Share<SceneLoad> Load(std::string address, SceneLoadOptions options,
                                 Task<SceneContent> content);
    /// Opens a scene by its number in the start order, and closes all others.
    static Share<SceneLoad> Load(int index);
    static void SetStartOrder(std::vector<std::string> addresses);

    /// Ends when the scene's disabled and destroyed hooks have run. Closing what is gone succeeds.
    static Task<> Unload(Ref<Scene> scene);
    /// One that is still on its way no longer opens.
    static Task<> Unload(const SceneLoad& load);

    /// For unloads of any kind.
    static Signal<Scene&>& Unloaded();

    /// T may be an interface. In all scenes, in order of creation.
    template <class T>
    static std::vector<T*> FindAll(bool includesInactive = false) {
        std::vector<T*> all;
        for (const Share<Scene>& scene : All())
            for (const Share<Object>& root : scene->Roots())
                for (T* found : root->GetAllBelow<T>(includesInactive))
                    all.push_back(found);
        std::sort(all.begin(), all.end(), [](const T* a, const T* b) {
            return dynamic_cast<const Referable*>(a)->Id() <
                   dynamic_cast<const Referable*>(b)->Id();
        });
        return all;
    }
    template <class T>
    static T* FindFirst(bool includesInactive = false) {
        const std::vector<T*> all = FindAll<T>(includesInactive);
        return all.empty() ? nullptr : all.front();
    }

    /// An empty scene, for tests and for what is put together by code.
    static Scene& OpenEmpty(std::string name);

    /// Carries out the changes that are ready.
    static void ApplyChanges();
    /// Tells the loads of this frame that their started hooks have run.
    static void CompleteLoads();
    /// Closes everything, the surviving scene included.
    static void CloseAll();
    static void RefuseLoads();
    static void Reset();

private:
    static Task<> AwaitContent(Share<SceneLoad> load, Task<SceneContent> content);
    static std::vector<Share<SceneLoad>> TakeReady();
    static void OpenRead(SceneLoad& load);
    static void Close(const Share<Scene>& scene);
};

}  // namespace Engine
