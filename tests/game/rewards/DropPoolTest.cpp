/*
 * Checks that a pool picks entries by the weight of their rarity, falls back on a plainer rarity,
 * and gives null once all its entries are excluded.
 */
#include "game/rewards/drops/DropPool.h"

#include <gtest/gtest.h>

namespace Orvane::Drop::Bundles {
namespace {

struct Card {
    Orvane::Rarity Rarity;

    BOOST_DESCRIBE_CLASS(Card, (), (Rarity), (), ())
};

TEST(DropPoolTest, ARarityIsDrawnByItsWeightAndAPlainerOneStandsIn) {
    const DropPool<Card> pool{.Serie = 1, .Entries = {{Rarity::COMMON}, {Rarity::EPIC}}};
    const Card* const common = &pool.Entries[0];
    const Card* const epic = &pool.Entries[1];
    const Engine::OrderedMap<Rarity, float> weights{{Rarity::RARE, 5}, {Rarity::EPIC, 1}};
    // Rare has 5 of the 6 parts of the weight, but with no entry in the pool it must not take the
    // draw from epic.
    EXPECT_EQ(pool.GetRandomEntry(weights, {}), epic) << "the pool has no rare ones";
    EXPECT_EQ(pool.GetRandomEntry(weights, {epic}), common);
    EXPECT_EQ(pool.GetRandomEntry(weights, {epic, common}), nullptr);
    EXPECT_EQ(pool.GetRandomEntry({{Rarity::RARE, 1}}, {}), common);
}

}  // namespace
}  // namespace Orvane::Drop::Bundles
