/*
 * Follows two drinks from the stock into the slots of two pilots and on to the start of a race.
 * Equip and Unequip change the slots and the count of the tips, while the stock stays as it is
 * until Take. So the test reads all three.
 */
#include "game/race_presentation/tires/DrinkSlots.h"
#include "game/records/Inventory.h"

#include "game/race/tips/TipContextSystem.h"
#include "game/records/GameState.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "support/GameTest.h"

namespace Orvane::Tires {
namespace {

class DrinkSlotsTest : public GameTest {
protected:
    // The count is reached through static functions, so it is reset before the test compares it
    // with exact numbers.
    DrinkSlotsTest() : GameTest({.Player = "mid-game"}) { TipContextSystem::ResetDrinksCount(); }

    static GameStateSystem::InventoryData& Stock() { return Writable(*Record<Inventory>().Data); }
    static int Left(const DrinkData& drink) {
        const auto* const owned = Stock().TryGetData(drink);
        return owned ? static_cast<int>(owned->Duplicates) : 0;
    }
    static float Counted() { return TipContextSystem::GetValue(TipMetric::DRINKS_COUNT); }

    const std::shared_ptr<DrinkData> First = DrinkDatabase::GetInstance()->Items().front();
    const std::shared_ptr<DrinkData> Second = DrinkDatabase::GetInstance()->Items().back();
};

TEST_F(DrinkSlotsTest, OnlyARaceThatBeginsTakesDrinksOutOfTheStock) {
    using enum Teams::TeamSlot;
    // Leaves exactly one First, whatever the player owned, and so the second pilot's request has
    // to fail.
    Stock().RemoveItem(*First, 1000);
    Stock().AddItem(*First, 1);
    Stock().AddItem(*Second, 1);
    const int others = Left(*Second);
    DrinkSlots slots;
    EXPECT_TRUE(slots.Equip(PILOT_A, First));
    EXPECT_TRUE(slots.Equip(PILOT_A, First));   // the one that he has
    EXPECT_FALSE(slots.Equip(PILOT_B, First));  // there is no other
    EXPECT_FALSE(slots.Get(PILOT_B));
    EXPECT_TRUE(slots.Equip(PILOT_B, Second));
    EXPECT_FALSE(slots.Equip(PILOT_B, First));
    // A refused drink must not push out the one he already has.
    EXPECT_EQ(slots.Get(PILOT_B), Second);
    EXPECT_EQ(Counted(), 2);
    EXPECT_EQ(Left(*First), 1);
    EXPECT_EQ(Left(*Second), others);

    slots.Unequip(PILOT_B);
    EXPECT_EQ(Counted(), 1);
    slots.Take();
    slots.Take();
    EXPECT_EQ(Left(*First), 0);
    // Second keeps its number because its slot was emptied before Take.
    EXPECT_EQ(Left(*Second), others);
}

}  // namespace
}  // namespace Orvane::Tires
