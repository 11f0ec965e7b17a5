#pragma once

#include <algorithm>
#include <initializer_list>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

/// A map that keeps the order in which its keys came: weighted draws and saved batches depend on it.
/// Small ones are searched entry by entry; larger ones have an index.
template <class K, class V>
class OrderedMap {
public:
    using value_type = std::pair<K, V>;
    using iterator = typename std::vector<value_type>::iterator;
    using const_iterator = typename std::vector<value_type>::const_iterator;
    using key_type = K;
    using mapped_type = V;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const value_type& entry : entries)
            Set(entry.first, entry.second);
    }

    iterator begin() { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }
    std::size_t Size() const { return _entries.size(); }
    bool IsEmpty() const { return _entries.empty(); }

    /// None when the key is missing. Holds until the map changes.
    template <class Key>
    V* Find(const Key& key) {
        const std::size_t place = Place(key);
        return place < _entries.size() ? &_entries[place].second : nullptr;
    }
    template <class Key>
    const V* Find(const Key& key) const {
        return const_cast<OrderedMap*>(this)->Find(key);
    }
    template <class Key>
    bool Contains(const Key& key) const {
        return Find(key) != nullptr;
    }
    template <class Key>
    V ValueOr(const Key& key, V fallback) const {
        const V* found = Find(key);
        return found ? *found : fallback;
    }

    /// The value of this key, made at the end when it is new.
    V& operator[](const K& key) {
        if (V* found = Find(key)) return *found;
        _entries.emplace_back(key, V());
        if (!_index.empty()) _index.emplace(key, _entries.size() - 1);
        return _entries.back().second;
    }
    /// An old key keeps its place.
    void Set(const K& key, V value) { (*this)[key] = std::move(value); }
    /// The others keep their order. False when there was no such key.
    template <class Key>
    bool Remove(const Key& key) {
        const std::size_t place = Place(key);
        if (place >= _entries.size()) return false;
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(place));
        _index.clear();
        return true;
    }
    void Clear() {
        _entries.clear();
        _index.clear();
    }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a._entries == b._entries; }

private:
    static constexpr std::size_t LargestWithoutIndex = 16;

    template <class Key>
    std::size_t Place(const Key& key) {
        if (_entries.size() <= LargestWithoutIndex) {
            const auto found = std::find_if(_entries.begin(), _entries.end(),
                                            [&](const value_type& entry) { return entry.first == key; });
            return static_cast<std::size_t>(found - _entries.begin());
        }
        if (_index.empty())
            for (std::size_t i = 0; i < _entries.size(); ++i)
                _index.emplace(_entries[i].first, i);
        const auto found = _index.find(K(key));
        return found == _index.end() ? _entries.size() : found->second;
    }

    std::vector<value_type> _entries;
    std::unordered_map<K, std::size_t> _index;
};

}  // namespace Engine
