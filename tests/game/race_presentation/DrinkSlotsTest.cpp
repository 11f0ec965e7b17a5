#include "game/race_presentation/tires/DrinkSlots.h"
#include "game/records/Inventory.h"

#include "game/race/tips/TipContextSystem.h"
#include "game/records/GameState.h"
#include "game/records/cards/DrinkDatabase.h"
#include "support/GameTest.h"

namespace Orvane::Tires {
namespace {

class DrinkSlotsTest : public GameTest {
protected:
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

TEST_F(DrinkSlotsTest, DrinksLeaveTheStockOnlyForARaceThatBegins) {
    const int before = Left(*First);
    Stock().AddItem(*First, 1);
    Stock().AddItem(*Second, 1);
    const int others = Left(*Second);
    {
        DrinkSlots slots;
        for (int copy = 0; copy <= before; ++copy)
            EXPECT_TRUE(slots.Equip(copy % 2 == 0, First));
        EXPECT_TRUE(slots.Equip(true, Second));  // the old one goes back first
        EXPECT_EQ(Left(*Second), others - 1);
        EXPECT_GE(Counted(), 1);
    }
    EXPECT_EQ(Left(*First), before + 1);
    EXPECT_EQ(Left(*Second), others);
    EXPECT_EQ(Counted(), 0);
    {
        DrinkSlots slots;
        slots.Equip(false, First);
        slots.Hand();
    }
    EXPECT_EQ(Left(*First), before);
    EXPECT_EQ(Counted(), 1);
}

TEST_F(DrinkSlotsTest, ADrinkThatIsntThereLeavesThePlaceEmpty) {
    Stock().RemoveItem(*First, 1000);
    DrinkSlots slots;
    EXPECT_FALSE(slots.Equip(true, First));
    EXPECT_FALSE(slots.Get(true));
}

}  // namespace
}  // namespace Orvane::Tires
