/*
 * Keeps components sorted for their hooks while hooks add and destroy others. During a walk
 * newcomers wait in a second list and destroyed ones leave empty slots; Settle puts both in order
 * once no walk is under way.
 */
#include "engine/scene/HookList.h"

#include <algorithm>

#include "engine/scene/Component.h"
#include "engine/scene/ComponentType.h"

namespace Engine {
namespace {

bool ComesBefore(const Component* a, const Component* b) {
    if (a->Type().Order != b->Type().Order) return a->Type().Order < b->Type().Order;
    return a->Id() < b->Id();
}

}  // namespace

void HookList::Add(Component& component) {
    // Inserting now could shift the indices of a running walk, so that a component is called
    // twice.
    if (_walks > 0) return _joining.push_back(&component);
    // The usual newcomer belongs at the end, which spares the search.
    if (_components.empty() || ComesBefore(_components.back(), &component))
        return _components.push_back(&component);
    const auto place =
        std::upper_bound(_components.begin(), _components.end(), &component, ComesBefore);
    _components.insert(place, &component);
}

void HookList::Tidy() {
    std::erase_if(_joining, [](const Component* component) { return !component->IsAlive(); });
    for (Component*& component : _components) {
        if (!component || component->IsAlive()) continue;
        // Emptied rather than erased, so that positions hold during a walk, which skips empty
        // slots.
        component = nullptr;
        _hasGaps = true;
    }
    if (_walks == 0 && _hasGaps) Settle();
}

void HookList::Settle() {
    std::erase(_components, nullptr);
    _hasGaps = false;
    std::vector<Component*> joining;
    // With no walk under way, Add sorts each one straight into the main list.
    joining.swap(_joining);
    for (Component* component : joining)
        Add(*component);
}

}  // namespace Engine
