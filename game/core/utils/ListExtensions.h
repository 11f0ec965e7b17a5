#pragma once

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"

// Lists and maps, without ever failing for an empty one: the default stands in for what isn't
// there.
namespace Orvane::Utils {

/// True when it was not in the list yet.
template <class T>
bool AddUnique(std::vector<T>& list, const T& item) {
    if (std::find(list.begin(), list.end(), item) != list.end()) return false;
    list.push_back(item);
    return true;
}

/// The first entry of which that member has this value, or none. It holds until the list changes.
template <class List, class Value, class Member>
auto* FindBy(List& list, const Value& value, Member member) {
    const auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : &*found;
}

template <class T>
T SafeGet(const std::vector<T>& list, int index) {
    return index >= 0 && static_cast<std::size_t>(index) < list.size()
               ? list[static_cast<std::size_t>(index)]
               : T{};
}

template <class T>
T GetRandom(const std::vector<T>& list) {
    return list.empty()
               ? T{}
               : SafeGet(list, Engine::Random::Shared().Integer(0, static_cast<int>(list.size())));
}

template <class T>
void Shuffle(std::vector<T>& list) {
    for (int left = static_cast<int>(list.size()); left > 1;) {
        const int place = Engine::Random::Shared().Integer(0, left);
        std::swap(list[static_cast<std::size_t>(place)], list[static_cast<std::size_t>(--left)]);
    }
}

/// The first match, or the default. False also when the match equals the default.
template <class T, class Match>
bool TryFind(const std::vector<T>& list, const Match& match, T& result) {
    const auto found = std::find_if(list.begin(), list.end(), match);
    result = found == list.end() ? T{} : *found;
    return !(result == T{});
}
/// -1 when there is none.
template <class T, class Match>
bool TryFindIndex(const std::vector<T>& list, const Match& match, int& index) {
    const auto found = std::find_if(list.begin(), list.end(), match);
    index = found == list.end() ? -1 : static_cast<int>(found - list.begin());
    return index >= 0;
}

/// Takes out a random one of the first `amount`.
template <class T>
T PopRandomFirst(std::vector<T>& list, int amount) {
    const int count = std::min(amount, static_cast<int>(list.size()));
    if (count <= 0) return T{};
    const auto place = list.begin() + Engine::Random::Shared().Integer(0, count);
    T item = std::move(*place);
    list.erase(place);
    return item;
}
template <class T>
T PopRandom(std::vector<T>& list) {
    return PopRandomFirst(list, static_cast<int>(list.size()));
}
template <class T>
T PopFirst(std::vector<T>& list) {
    if (list.empty()) return T{};
    T item = std::move(list.front());
    list.erase(list.begin());
    return item;
}

template <class K, class V>
void AddSafe(Engine::OrderedMap<K, std::vector<V>>& map, const K& key, V value) {
    map[key].push_back(std::move(value));
}
template <class K, class V>
std::pair<K, V> ElementAt(const Engine::OrderedMap<K, V>& map, int index) {
    const bool isInside = index >= 0 && static_cast<std::size_t>(index) < map.Size();
    return isInside ? *(map.begin() + index) : std::pair<K, V>();
}
/// The first key that has this value.
template <class K, class V>
K KeyByValue(const Engine::OrderedMap<K, V>& map, const V& value) {
    for (const auto& [key, candidate] : map)
        if (candidate == value) return key;
    return K{};
}

template <class E>
E GetRandomEnum() {
    return GetRandom(Engine::EnumValues<E>());
}

}  // namespace Orvane::Utils
