#pragma once

#include <algorithm>
#include <concepts>
#include <optional>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"

namespace Orvane::Utils {

/// Something drawn by its `Weight`, a share relative to those of the others.
template <class T>
concept IWeightedItem = requires(const T& item) {
    { item.Weight } -> std::convertible_to<float>;
};

/// The place of the drawn one; -1 when there is none. `weightOf` is asked for each place in [0,
/// count). A negative one counts as 0. The first one wins when all weights are 0.
template <class WeightOf>
int PickByWeight(int count, const WeightOf& weightOf) {
    const auto weightAt = [&](int i) { return std::max(0.0f, float(weightOf(i))); };
    // Both passes add the same 32-bit numbers in the same order, so the second always reaches the
    // draw.
    float total = 0;
    for (int i = 0; i < count; ++i)
        total += weightAt(i);
    const float draw = Engine::Random::Shared().Float(0, total);
    float sum = 0;
    for (int i = 0; i < count; ++i) {
        sum += weightAt(i);
        if (draw <= sum) return i;
    }
    return count - 1;
}

inline int GetRandomIndex(const std::vector<float>& weights) {
    return PickByWeight(static_cast<int>(weights.size()),
                        [&](int i) { return weights[static_cast<std::size_t>(i)]; });
}

/// The value as a share of all weights together.
inline float GetNorm01(float value, const std::vector<float>& weights) {
    float total = 0;
    for (const float weight : weights)
        total += weight;
    return value / total;
}

/// None when the list is empty.
template <IWeightedItem T>
const T* GetWeightedRandom(const std::vector<T>& items) {
    const auto at = [&](int i) -> const T& { return items[static_cast<std::size_t>(i)]; };
    const int place =
        PickByWeight(static_cast<int>(items.size()), [&](int i) { return at(i).Weight; });
    return place < 0 ? nullptr : &at(place);
}

/// The key of the drawn entry among those that pass. Fails when none does.
template <class K, IWeightedItem V, class Filter>
K GetWeightedRandom(const Engine::OrderedMap<K, V>& items, const Filter& passes) {
    std::vector<const std::pair<K, V>*> passing;
    for (const auto& entry : items)
        if (passes(entry.first)) passing.push_back(&entry);
    if (passing.empty()) throw Engine::InvalidOperation("No items matched the filter.");
    const int place = PickByWeight(static_cast<int>(passing.size()), [&](int i) {
        return passing[static_cast<std::size_t>(i)]->second.Weight;
    });
    return (place < 0 ? passing.back() : passing[static_cast<std::size_t>(place)])->first;
}
template <class K, IWeightedItem V>
K GetWeightedRandom(const Engine::OrderedMap<K, V>& items) {
    return GetWeightedRandom(items, [](const K&) { return true; });
}

/// A key drawn from a map of weights; the default key when there is none.
template <class K>
K GetRandom(const Engine::OrderedMap<K, float>& weights) {
    const int place = PickByWeight(static_cast<int>(weights.Size()),
                                   [&](int i) { return (weights.begin() + i)->second; });
    return place < 0 ? K{} : (weights.begin() + place)->first;
}

/// Up to `count` different keys, drawn one after the other, lightest first.
template <class K>
std::vector<K> GetRandomWithoutDuplicates(const Engine::OrderedMap<K, float>& weights, int count) {
    if (count < 0) throw Engine::InvalidOperation("a count can't be negative");
    Engine::OrderedMap<K, float> left = weights;
    std::vector<K> keys;
    for (int n = std::min(count, static_cast<int>(weights.Size())); n > 0; --n) {
        keys.push_back(GetRandom(left));
        left.Remove(keys.back());
    }
    std::stable_sort(keys.begin(), keys.end(),
                     [&](const K& a, const K& b) { return *weights.Find(a) < *weights.Find(b); });
    return keys;
}

}  // namespace Orvane::Utils
