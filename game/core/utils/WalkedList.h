#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace Orvane::Utils {

/// What has its turn in every frame, the last one first. It may change while it is walked: what
/// joins then waits for the next walk, what leaves is left out. Pointer is a plain one or a Share.
template <class Pointer>
class WalkedList {
public:
    void Add(Pointer item) {
        if (Find(*item) == _items.end()) _items.push_back(std::move(item));
    }
    template <class T>
    void Remove(const T& item) {
        const auto place = Find(item);
        if (place == _items.end()) return;
        // What ends here may reach back to this list: it goes last.
        [[maybe_unused]] const Pointer removed = std::exchange(*place, nullptr);
        if (!_isWalked) _items.erase(place);
    }
    void Clear() {
        std::vector<Pointer> removed(_items.size());
        std::swap_ranges(removed.begin(), removed.end(), _items.begin());
        if (!_isWalked) _items.clear();
    }

    std::size_t Count() const { return _items.size() - std::ranges::count(_items, Pointer()); }

    /// What a call throws is logged under this name, and the others have their turn.
    template <class Call>
    void Walk(const char* name, const Call& call) {
        _isWalked = true;
        for (std::size_t i = _items.size(); i-- > 0;) {
            const Pointer item = _items[i];
            if (!item) continue;
            try {
                call(*item);
            } catch (...) {
                Engine::Log::Exception(name);
            }
        }
        _isWalked = false;
        std::erase(_items, Pointer());
    }

private:
    template <class T>
    auto Find(const T& item) {
        return std::find_if(_items.begin(), _items.end(),
                            [&](const Pointer& entry) { return entry && &*entry == &item; });
    }

    std::vector<Pointer> _items;  // with gaps while it is walked
    bool _isWalked = false;
};

}  // namespace Orvane::Utils
