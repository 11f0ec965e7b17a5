#pragma once

#include <array>
#include <memory>
#include <vector>

namespace Engine {

/// Things of one kind side by side in memory, each at a place of its own for as long as it lives.
template <class T>
class Pool {
public:
    T& Add(const T& value) {
        if (_free.empty()) {
            _blocks.push_back(std::make_unique<Block>());
            // The first place is handed out first.
            for (std::size_t i = _blocks.back()->size(); i-- > 0;)
                _free.push_back(&(*_blocks.back())[i]);
        }
        T& item = *_free.back();
        _free.pop_back();
        return item = value;
    }
    void Remove(T& item) {
        item = T{};
        _free.push_back(&item);
    }

private:
    using Block = std::array<T, 32>;

    std::vector<std::unique_ptr<Block>> _blocks;
    std::vector<T*> _free;
};

}  // namespace Engine
