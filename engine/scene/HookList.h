#pragma once

#include <vector>

namespace Engine {

class Component;

/// The components that have one kind of hook, by order number and then in order of creation. It may
/// change while it is walked: what joins then waits for the next walk.
class HookList {
public:
    void Add(Component& component);
    /// Lets go of the destroyed ones, before their memory goes.
    void Tidy();

    template <class Call>
    void Walk(const Call& call) {
        ++_walks;
        for (std::size_t i = 0; i < _components.size(); ++i)
            if (Component* component = _components[i]) call(*component);
        --_walks;
        if (_walks == 0 && (_hasGaps || !_joining.empty())) Settle();
    }

private:
    void Settle();

    std::vector<Component*> _components;
    std::vector<Component*> _joining;
    int _walks = 0;
    bool _hasGaps = false;
};

}  // namespace Engine
