/*
 * Checks that the map walks its entries in the order their keys were first added, whatever is
 * overwritten or removed in between. Two tests follow chosen keys by hand, and the last one
 * compares the map with a plain list after every random change.
 */
#include "engine/base/OrderedMap.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/base/Random.h"

namespace Engine {
namespace {

TEST(OrderedMap, KeepsTheOrderOfItsKeysWithAndWithoutAnIndex) {
    // Neither size shares a factor with 7, so the loop below adds each key once, out of numeric
    // order. For size 5 the keys come as 0, 2, 4, 1, 3.
    for (const int size : {5, 100}) {
        OrderedMap<int, int> map;
        for (int i = 0; i < size; ++i)
            map[(i * 7) % size] = i;
        map[0] = 42;
        EXPECT_TRUE(map.Remove(7 % size));
        EXPECT_EQ(map.Find(7 % size), nullptr);
        EXPECT_EQ(*map.Find(14 % size), 2);
        EXPECT_EQ(map.begin()->second, 42);
        EXPECT_EQ(map.Size(), static_cast<std::size_t>(size - 1));
    }
}

TEST(OrderedMap, LooksTextsUpAndLeavesOldKeysInPlace) {
    OrderedMap<std::string, int> map = {{"c", 1}, {"a", 2}, {"b", 3}, {"c", 4}};
    map["a"] += 10;
    // Looking up a missing key with brackets adds it with the value 0.
    map["d"];
    EXPECT_TRUE(map.Remove("b"));
    EXPECT_FALSE(map.Remove("b"));
    // A removed key has lost its place, so it comes back at the end, unlike "a", which was only
    // changed.
    map.Set("b", 5);

    std::string text;
    for (const auto& [key, value] : map)
        text += key + std::to_string(value) + " ";
    EXPECT_EQ(text, "c4 a12 d0 b5 ");
}

// Small and large maps look keys up in different ways, and removals leave traces in the index.
TEST(OrderedMap, AgreesWithAPlainListThroughAnyChanges) {
    OrderedMap<int, int> map;
    std::vector<std::pair<int, int>> list;
    const auto find = [&list](int key) {
        return std::ranges::find(list, key, &std::pair<int, int>::first);
    };
    Random random(7);
    for (int step = 0; step < 20'000; ++step) {
        // The upper bound is exclusive, so there are 300 possible keys at first and 20 later,
        // which makes the later steps remove and add the same keys often.
        const int key = random.Integer(0, step < 10'000 ? 300 : 20) * 64;
        const auto place = find(key);
        ASSERT_EQ(map.Contains(key), place != list.end());
        if (random.Integer(0, 2) == 0) {
            ASSERT_EQ(map.Remove(key), place != list.end());
            if (place != list.end()) list.erase(place);
        } else {
            map[key] = step;
            if (place != list.end()) {
                place->second = step;
            } else {
                list.emplace_back(key, step);
            }
        }
        ASSERT_EQ(map.Size(), list.size());
    }
    EXPECT_TRUE(std::ranges::equal(map, list));
}

}  // namespace
}  // namespace Engine
