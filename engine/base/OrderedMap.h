#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

/// A map that keeps the order in which its keys came: weighted draws and saved batches depend on
/// it. What it hands out holds until a key comes or goes. Never change a key through an iterator.
template <class K, class V>
class OrderedMap {
    // Texts are looked up without making a string.
    using Key = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, K>;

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

    /// Null when the key is missing.
    V* Find(const Key& key) {
        const std::size_t place = PlaceOf(key);
        return place == Nowhere ? nullptr : &_entries[place].second;
    }
    const V* Find(const Key& key) const {
        const std::size_t place = PlaceOf(key);
        return place == Nowhere ? nullptr : &_entries[place].second;
    }
    bool Contains(const Key& key) const { return PlaceOf(key) != Nowhere; }
    V ValueOr(const Key& key, V fallback) const {
        const V* found = Find(key);
        return found ? *found : fallback;
    }

    /// The value of this key, made at the end when it is new.
    V& operator[](const Key& key) {
        if (V* found = Find(key)) return *found;
        return Append(K(key));
    }
    /// An old key keeps its place.
    void Set(const Key& key, V value) { (*this)[key] = std::move(value); }
    /// The others keep their order. False when there was no such key.
    bool Remove(const Key& key) {
        const std::size_t place = PlaceOf(key);
        if (place == Nowhere) return false;
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(place));
        ForgetPlace(place);
        return true;
    }
    void Clear() {
        _entries.clear();
        _slots.clear();
    }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) {
        return a._entries == b._entries;
    }

private:
    static constexpr std::size_t Nowhere = SIZE_MAX;
    /// Up to here, looking at one key after the other is as fast as an index.
    static constexpr std::size_t LargestWithoutIndex = 16;
    // What a slot of the index holds in place of a place.
    static constexpr std::uint32_t Free = UINT32_MAX;
    static constexpr std::uint32_t Removed = UINT32_MAX - 1;

    std::size_t PlaceOf(const Key& key) const {
        if (_slots.empty()) {
            for (std::size_t i = 0; i < _entries.size(); ++i)
                if (_entries[i].first == key) return i;
            return Nowhere;
        }
        for (std::size_t slot = FirstSlot(key);; slot = (slot + 1) & (_slots.size() - 1)) {
            const std::uint32_t place = _slots[slot];
            if (place == Free) return Nowhere;
            if (place != Removed && _entries[place].first == key) return place;
        }
    }

    V& Append(K key) {
        _entries.emplace_back(std::move(key), V());
        if (_slots.empty() && _entries.size() <= LargestWithoutIndex) return _entries.back().second;
        if (_slots.empty() || ++_usedSlots * 2 > _slots.size()) {
            RebuildIndex();
        } else {
            Index(_entries.size() - 1);
        }
        return _entries.back().second;
    }

    // The index is a power of two of slots, at most half full; a key lies in the first slot that
    // was free from its hash onwards.
    std::size_t FirstSlot(const Key& key) const {
        const std::uint64_t mixed = std::hash<Key>()(key) * 0x9E3779B97F4A7C15u;
        return (mixed >> 32) & (_slots.size() - 1);
    }
    void Index(std::size_t place) {
        std::size_t slot = FirstSlot(_entries[place].first);
        while (_slots[slot] != Free)
            slot = (slot + 1) & (_slots.size() - 1);
        _slots[slot] = static_cast<std::uint32_t>(place);
    }
    void RebuildIndex() {
        std::size_t size = 64;
        while (size < _entries.size() * 4)
            size *= 2;
        _slots.assign(size, Free);
        _usedSlots = _entries.size();
        for (std::size_t i = 0; i < _entries.size(); ++i)
            Index(i);
    }
    void ForgetPlace(std::size_t removed) {
        for (std::uint32_t& place : _slots) {
            if (place == Free || place == Removed || place < removed) continue;
            place = place == removed ? Removed : place - 1;
        }
    }

    std::vector<value_type> _entries;
    std::vector<std::uint32_t> _slots;  // places in _entries; empty while the map is small
    std::size_t _usedSlots = 0;         // removed ones included
};

}  // namespace Engine
