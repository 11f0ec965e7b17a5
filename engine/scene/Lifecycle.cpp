/*
 * Takes components through their lives and calls their hooks on the way. Switching and destroying
 * change flags and the tree at once, while started hooks and the hooks of destroyed things wait in
 * shared lists. RunStarted empties the first of these and enters components in the hook lists that
 * the other steps walk. RunRemovals runs the last hooks and parks what went, and the second
 * ForgetRemoved after that lets go of it.
 */
#include "engine/scene/Lifecycle.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/HookList.h"

namespace Engine {
namespace {

struct Lists {
    HookList Physics;
    HookList Frame;
    HookList Late;
    HookList FocusChanged;
    HookList Quitting;

    // Held as shares, since a component may be destroyed while it waits here.
    std::vector<Share<Component>> ToStart;
    std::vector<Share<Component>> ToRemove;
    std::vector<Share<Object>> Leaving;  // destroyed since the last removals
    // Held for one more frame: raw pointers that live no longer than a call stay good.
    std::vector<Share<Component>> Removed;
    // ForgetRemoved frees what is here and then moves Removed in, so an entry outlives one such
    // call and goes at the next.
    std::vector<Share<Component>> RemovedBefore;
    std::vector<Share<Object>> Gone;
    std::vector<Share<Object>> GoneBefore;
};

Lists& TheLists() {
    // Never deleted, so code that runs at exit can still reach the lists.
    static auto& lists = *new Lists();
    return lists;
}

// Equal orders keep the order of the tree: 0, -5, 0 becomes -5, 0, 0. The sort is spared when all
// are 0.
void SortByOrder(std::vector<Share<Component>>& members) {
    const auto order = [](const Share<Component>& member) { return member->Type().Order; };
    const auto isOrdinary = [&](const auto& member) { return order(member) == 0; };
    if (std::all_of(members.begin(), members.end(), isOrdinary)) return;
    std::stable_sort(members.begin(), members.end(),
                     [&](const auto& a, const auto& b) { return order(a) < order(b); });
}

void SortByCreation(std::vector<Share<Component>>& members) {
    std::sort(members.begin(), members.end(), [](const auto& a, const auto& b) {
        if (a->Type().Order != b->Type().Order) return a->Type().Order < b->Type().Order;
        return a->Id() < b->Id();
    });
}

}  // namespace

// Nothing thrown gets past here, so the caller's loop goes on and the flags it set stand.
void Lifecycle::Call(Component& component, Hook hook, const char* name) {
    try {
        (component.*hook)();
    } catch (...) {
        Log::Exception(component.GetObject().Path() + ": " + component.Type().ShortName + "." +
                       name);
    }
}

// With isActiveOnly a branch ends at its first inactive object. Activating must therefore set the
// flags before collecting, and deactivating must collect before clearing them.
void Lifecycle::Collect(Object& object, bool isActiveOnly, Members& members) {
    if (isActiveOnly && !object._isActiveInScene) return;
    members.insert(members.end(), object._components.begin(), object._components.end());
    for (const Share<Object>& child : object._children)
        Collect(*child, isActiveOnly, members);
}

// A child that is off by its own flag is skipped with its whole branch, which is inactive either
// way.
void Lifecycle::SetActiveInScene(Object& object, bool isActive) {
    object._isActiveInScene = isActive;
    for (const Share<Object>& child : object._children)
        if (child->_active) SetActiveInScene(*child, isActive);
}

// The members are collected once, as shares, so hooks may add or destroy things without upsetting
// the loops. What a hook adds comes in through Added or an Activate of its own.
void Lifecycle::Activate(Object& root) {
    SetActiveInScene(root, true);
    Members members;
    Collect(root, true, members);
    SortByOrder(members);
    for (const Share<Component>& member : members) {
        // An earlier hook may have destroyed this one or switched its object off. In the second
        // case it stays uncreated until a later Activate.
        const bool isDue =
            !member->_isCreated && member->IsAlive() && member->_object->_isActiveInScene;
        if (!isDue) continue;
        // Set before the hook: if OnCreated switches the object off and on, the inner Activate
        // must not create it again.
        member->_isCreated = true;
        Call(*member, &Component::OnCreated, "OnCreated");
    }
    for (const Share<Component>& member : members)
        BeginWork(*member);
}

// Checks every condition itself, so it can be called after any change and leaves alone what is not
// due.
void Lifecycle::BeginWork(Component& component) {
    const bool isDue = component._isCreated && component._enabled && !component._isWorking &&
                       component.IsAlive() && component._object->_isActiveInScene;
    if (!isDue) return;
    component._isWorking = true;
    Call(component, &Component::OnEnabled, "OnEnabled");

    const unsigned hooks = component.Type().Hooks;
    // OnEnabled may have disabled the component again, and then it must not be queued.
    if (component._isStarted || !component._isWorking) return;
    if (hooks == 0) {
        component._isStarted = true;
    } else {
        TheLists().ToStart.emplace_back(&component);
    }
}

// Does nothing unless the component is working, so OnDisabled answers an earlier OnEnabled and
// never runs twice for it.
void Lifecycle::EndWork(Component& component) {
    if (!component._isWorking) return;
    component._isWorking = false;
    Call(component, &Component::OnDisabled, "OnDisabled");
}

void Lifecycle::Deactivate(Object& root) {
    Members members;
    Collect(root, true, members);
    SetActiveInScene(root, false);
    SortByCreation(members);
    for (const Share<Component>& member : members) {
        // Takes the first anew each time, as stopping a routine may change the list. Unlinking
        // comes first so that the loop moves on.
        while (RoutineFrame* routine = member->_routines.First()) {
            routine->Unlink();
            routine->StopRoutine();
        }
        // An earlier OnDisabled may have switched the object on again; its component then simply
        // keeps working.
        if (!member->_object->_isActiveInScene) EndWork(*member);
    }
}

// On an inactive object nothing happens yet: _isCreated stays false, and the next Activate calls
// the hook.
void Lifecycle::Added(Component& component) {
    if (!component._object->_isActiveInScene) return;
    const Share<Component> keeps(&component);
    component._isCreated = true;
    Call(component, &Component::OnCreated, "OnCreated");
    BeginWork(component);
}

void Lifecycle::Switched(Component& component) {
    const Share<Component> keeps(&component);
    if (component._enabled) {
        BeginWork(component);
    } else {
        EndWork(component);
    }
}

void Lifecycle::Destroy(Object& object) {
    if (!object.IsAlive()) return;
    Lists& lists = TheLists();
    // It still knows its parent until the frame ends, but its parent no longer knows it.
    lists.Leaving.push_back(object.Detach());
    // The list may hold earlier entries: with 3 there and 2 added, first is 3 and left gets the
    // last 2. It is a copy, because leaving may destroy more and grow the list.
    const std::size_t first = lists.ToRemove.size();
    Leave(object, lists.ToRemove);
    const Members left(lists.ToRemove.begin() + static_cast<std::ptrdiff_t>(first),
                       lists.ToRemove.end());
    for (const Share<Component>& component : left)
        Leave(*component);
}

// Marks the whole tree dead before any of its components ends its belongings, so what runs then
// finds all of it gone.
void Lifecycle::Leave(Object& object, Members& members) {
    object.Die();
    for (const Share<Component>& component : object._components) {
        component->Die();
        members.push_back(component);
    }
    for (const Share<Object>& child : object._children)
        Leave(*child, members);
}

void Lifecycle::Leave(Component& component) {
    // A task may need the component longer than the scene does, and its object with it.
    component._keptObject = Share<Object>(component._object);
    component.EndBelongings();
    while (RoutineFrame* routine = component._routines.First()) {
        routine->Unlink();
        routine->StopRoutine();
    }
    if (component._destruction) component._destruction->Cancel();
}

void Lifecycle::Destroy(Component& component) {
    if (!component.IsAlive()) return;
    component.Die();
    // Made before the erase, which may drop the last other share.
    const Share<Component> removed(&component);
    std::erase(component._object->_components, removed);
    TheLists().ToRemove.push_back(removed);
    Leave(component);
}

void Lifecycle::RunStarted() {
    Lists& lists = TheLists();
    // Started hooks make new things, which are due in the same step; one that never ends must not
    // hang.
    for (int round = 0; round < 100 && !lists.ToStart.empty(); ++round) {
        // What the hooks queue waits for the next round. Anything left after 100 rounds stays for
        // the next call.
        Members members;
        members.swap(lists.ToStart);
        SortByCreation(members);
        for (const Share<Component>& member : members) {
            // Switching off and on before the start queues a component twice, and the second entry
            // is skipped here. One that isn't working is dropped, and BeginWork queues it again
            // later.
            if (member->_isStarted || !member->IsWorking()) continue;
            member->_isStarted = true;
            const unsigned hooks = member->Type().Hooks;
            // Disabling doesn't take a component off these lists, which is why each walk asks
            // IsWorking.
            if (hooks & HasPhysics) lists.Physics.Add(*member);
            if (hooks & HasFrame) lists.Frame.Add(*member);
            if (hooks & HasLate) lists.Late.Add(*member);
            if (hooks & HasFocusChanged) lists.FocusChanged.Add(*member);
            if (hooks & HasQuitting) lists.Quitting.Add(*member);
            if (hooks & HasStarted) Call(*member, &Component::OnStarted, "OnStarted");
        }
    }
}

void Lifecycle::RunPhysics() {
    TheLists().Physics.Walk([](Component& component) {
        if (component.IsWorking()) Call(component, &Component::OnPhysics, "OnPhysics");
    });
}

void Lifecycle::RunFrame() {
    TheLists().Frame.Walk([](Component& component) {
        if (component.IsWorking()) Call(component, &Component::OnFrame, "OnFrame");
    });
}

void Lifecycle::RunLate() {
    TheLists().Late.Walk([](Component& component) {
        if (component.IsWorking()) Call(component, &Component::OnLate, "OnLate");
    });
}

void Lifecycle::RunFocusChanged(bool hasFocus) {
    // Call takes only hooks without arguments, so this one catches for itself.
    TheLists().FocusChanged.Walk([hasFocus](Component& component) {
        if (!component.IsWorking()) return;
        try {
            component.OnFocusChanged(hasFocus);
        } catch (...) {
            Log::Exception(component.Type().ShortName + ".OnFocusChanged");
        }
    });
}

void Lifecycle::RunQuitting() {
    TheLists().Quitting.Walk([](Component& component) {
        if (component.IsWorking()) Call(component, &Component::OnQuitting, "OnQuitting");
    });
}

void Lifecycle::RunRemovals() {
    Lists& lists = TheLists();
    if (lists.ToRemove.empty() && lists.Leaving.empty()) return;
    // The hooks of what goes may destroy more.
    while (!lists.ToRemove.empty() || !lists.Leaving.empty()) {
        Members members;
        std::vector<Share<Object>> trees;
        members.swap(lists.ToRemove);
        trees.swap(lists.Leaving);
        Remove(members, trees);
        lists.Gone.insert(lists.Gone.end(), trees.begin(), trees.end());
    }
    for (HookList* list :
         {&lists.Physics, &lists.Frame, &lists.Late, &lists.FocusChanged, &lists.Quitting})
        list->Tidy();
}

void Lifecycle::Remove(Members& members, const std::vector<Share<Object>>& trees) {
    SortByCreation(members);
    // What goes together reaches each other to the end: a panel still saves what its sliders show.
    const auto answerRefs = [&](bool isAnswering) {
        for (const Share<Object>& tree : trees)
            AnswerRefs(*tree, isAnswering);
        for (const Share<Component>& member : members)
            member->AnswerRefs(isAnswering);
    };
    answerRefs(true);
    // All are disabled before the first OnDestroyed, so that hook finds none of its group still
    // working.
    for (const Share<Component>& member : members)
        EndWork(*member);
    for (const Share<Component>& member : members)
        Call(*member, &Component::OnDestroyed, "OnDestroyed");
    answerRefs(false);
    std::vector<Share<Component>>& removed = TheLists().Removed;
    removed.insert(removed.end(), members.begin(), members.end());
}

void Lifecycle::AnswerRefs(Object& tree, bool isAnswering) {
    tree.AnswerRefs(isAnswering);
    for (const Share<Object>& child : tree._children)
        AnswerRefs(*child, isAnswering);
}

void Lifecycle::ForgetRemoved() {
    Lists& lists = TheLists();
    // Their own ends may remove more: let go of them outside the lists.
    Members components;
    std::vector<Share<Object>> objects;
    components.swap(lists.RemovedBefore);
    objects.swap(lists.GoneBefore);
    lists.RemovedBefore.swap(lists.Removed);
    lists.GoneBefore.swap(lists.Gone);
    for (const Share<Object>& object : objects)
        TakeApart(*object);
}

// Clears _parent too: it is a raw pointer, and an object held from outside may outlive its parent.
void Lifecycle::TakeApart(Object& object) {
    std::vector<Share<Object>> children;
    children.swap(object._children);
    for (const Share<Object>& child : children)
        TakeApart(*child);
    object._components.clear();
    object._parent = nullptr;
}

}  // namespace Engine
