#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

/// Runs the hooks of components, in their order. What a hook throws is logged, and all others run.
class Lifecycle {
public:
    /// For an object whose parent is active in the scene and that is active itself: everything
    /// below gets its created hooks, then its enabled hooks.
    static void Activate(Object& root);
    static void Deactivate(Object& root);
    static void Added(Component& component);
    static void Switched(Component& component);

    static void Destroy(Object& object);
    static void Destroy(Component& component);

    static void RunStarted();
    static void RunPhysics();
    static void RunFrame();
    static void RunLate();
    static void RunFocusChanged(bool hasFocus);
    static void RunQuitting();
    /// The disabled and destroyed hooks of all that was destroyed since the last call.
    static void RunRemovals();
    /// Lets go of the memory of what was removed before the last frame.
    static void ForgetRemoved();
    /// Objects and components hold each other: afterwards only what is held from outside stays.
    static void TakeApart(Object& object);

private:
    using Hook = void (Component::*)();
    using Members = std::vector<Share<Component>>;

    static void Call(Component& component, Hook hook, const char* name);
    static void BeginWork(Component& component);
    static void EndWork(Component& component);
    static void Collect(Object& object, bool isActiveOnly, Members& members);
    static void Leave(Object& object, Members& members);
    static void Leave(Component& component);
    static void Remove(Members& members, const std::vector<Share<Object>>& trees);
    static void AnswerRefs(Object& tree, bool isAnswering);
    static void SetActiveInScene(Object& object, bool isActive);
};

}  // namespace Engine
