/*
 * Checks the player's line-ups together with the inventory and the coins they depend on. Cards are
 * stored as an id and a level in one number, which the helpers of DataUtils join and take apart.
 * An upgrade changes the inventory first, and UpdateData then carries the new level into the
 * line-ups. Many tests read the saved record and the team built from it side by side, and count
 * the saves to see that a change is kept. The last tests turn to damaged records, drinks and the
 * teams of the catalogue.
 */
#include "game/cards/PlayerTest.h"
#include "game/core/constants/K.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/records/teams/TeamFactory.h"
#include "game/rewards/BikePartReward.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {
namespace {

using namespace Engine;
using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

class LineUpTest : public PlayerTest {
protected:
    // Every test begins with the cards and coins of the starter pack, so the numbers below build
    // on it.
    LineUpTest() { Boosters::BoosterDatabase::CreateStarterBooster()->GrantRewards(); }
    Teams::AllTeamsData& Teams() { return Writable<AllTeamsData>(); }
    GameStateSystem::InventoryData& Cards() { return Writable(*State().Inventory->Data); }
};

TEST_F(LineUpTest, TheStarterPackMakesAWholeTeamThatCanGrow) {
    const Teams::TeamConfig& first = Teams().teamConfigs[0];
    EXPECT_TRUE(first.IsCorrectlySetUp());
    EXPECT_EQ(State().CurrencyData->Soft, 5000u);
    EXPECT_EQ(State().CurrencyData->Hard, 50u);
    EXPECT_EQ(Cards().GetTotalItems(DataType::DRINK), 2);

    const auto rider = PilotDatabase::GetInstance()->GetDataByID(GetItemID(first.pilotA_IDLevel));
    const std::uint32_t before = Teams().GetSelectedTeam().GetScore();
    EXPECT_GT(before, 0u);
    int changes = 0;
    rider->OnBecomeDirty().Add([&] { ++changes; });
    // Saves made by the starter pack are dropped, so that the count below is that of the upgrade
    // alone.
    _records->Saves.Clear();
    ASSERT_TRUE(InventoryData::UpgradeItem(*rider));
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_INVENTORY", 0), 1);
    // The upgrade has changed only the card; this call brings level 2 into the line-up and its
    // score.
    AllTeamsData::UpdateData(rider->ID, DataType::PILOT);
    EXPECT_EQ(changes, 1);
    // The first upgrade costs 200 of the 5000 coins.
    EXPECT_EQ(State().CurrencyData->Soft, 4800u);
    EXPECT_EQ(Cards().TryGetData(*rider)->Level, 2u);
    EXPECT_EQ(Cards().TryGetData(*rider)->Duplicates, 3u);
    EXPECT_EQ(GetLevelFromID(first.pilotA_IDLevel), 2);
    EXPECT_GT(Teams().GetSelectedTeam().GetScore(), before);
    // The rider belongs to the shared database and outlives the test, while the handler writes to
    // a local variable.
    rider->OnBecomeDirty().RemoveAll();
}

TEST_F(LineUpTest, AnUpgradeNeedsCopiesAndCoins) {
    const auto engine = BikePartDatabase::GetInstance()->GetDataByID(100);
    EXPECT_FALSE(InventoryData::UpgradeItem(*engine));  // one copy, and it takes two
    EXPECT_EQ(Cards().TryGetData(*engine)->Duplicates, 1u);

    Edit<InventoryData>()->AddItem(*engine, 9);
    // One coin less than the 200 that the upgrade costs. Copies are no obstacle now, since 1 and 9
    // make 10.
    Writable<CurrencyData>().Soft = 199;
    std::uint32_t missing = 0;
    // Registering takes an Owner. It is declared after the variable its handler writes to, and so
    // is destroyed before it.
    struct : Owner {
    } listener;
    EventBus<Shop::NotEnoughCurrencyEvent>::Register(
        listener, [&](const Shop::NotEnoughCurrencyEvent& event) { missing = event.Cost.Amount; });
    EXPECT_FALSE(InventoryData::UpgradeItem(*engine));
    EXPECT_EQ(missing, 200u);
    // A refused upgrade must take neither copies nor coins, nor raise the level.
    EXPECT_EQ(Cards().TryGetData(*engine)->Level, 1u);
    EXPECT_EQ(Cards().TryGetData(*engine)->Duplicates, 10u);
    EXPECT_EQ(TakeProblems().size(), 1u);

    Edit<InventoryData>()->RemoveItem(*engine, 50);  // never below nothing
    EXPECT_FALSE(Cards().HasItem(*engine));

    Edit<InventoryData>()->AddItem(DataType::PART, GetIDWithLevel(100, K::MAX_STATS_LEVEL), 999);
    Edit<InventoryData>()->AddItem(DataType::PART, GetIDWithLevel(100, 2),
                                   999);  // takes no level away
    EXPECT_EQ(Cards().TryGetData(*engine)->Level, K::MAX_STATS_LEVEL);
    EXPECT_FALSE(InventoryData::UpgradeItem(*engine));
}

TEST_F(LineUpTest, EachChangeIsMadeWhereItIsMeantAndSaved) {
    // Reads the number of saves and sets it back to 0, so each check speaks only of what happened
    // since the one before.
    const auto isSaved = [&] { return std::exchange(_records->Saves["GAME_STATE_TEAM"], 0) > 0; };
    // One is a copy of the line-up as it was, the other a reference that follows each change.
    const Teams::TeamConfig before = Teams().teamConfigs[0];
    const Teams::TeamConfig& now = Teams().teamConfigs[0];
    const std::uint16_t second = GetItemID(before.pilotB_IDLevel);
    const auto rider = PilotDatabase::GetInstance()->Items().back();
    // The new rider must not be in the slot already, or assigning him would prove nothing.
    ASSERT_NE(rider->ID, GetItemID(before.pilotA_IDLevel));
    // Called only to forget the saves made so far.
    isSaved();
    Edit<AllTeamsData>()->AssignNewPilot(*rider, Teams::TeamSlot::PILOT_A);
    EXPECT_EQ(GetItemID(now.pilotA_IDLevel), rider->ID);
    EXPECT_EQ(now.pilotB_IDLevel, before.pilotB_IDLevel);
    EXPECT_TRUE(isSaved());
    // A card added at a higher level raises the one that is owned, here from 1 to 2 without an
    // upgrade.
    Edit<InventoryData>()->AddItem(DataType::PILOT, GetIDWithLevel(second, 2), 1);
    AllTeamsData::UpdateData(second, DataType::PILOT);
    EXPECT_EQ(GetLevelFromID(now.pilotB_IDLevel), 2);
    EXPECT_TRUE(isSaved());
    Edit<AllTeamsData>()->AssignNewBike(*Bikes::BikeDatabase::GetInstance()->GetDataByID(2));
    EXPECT_EQ(now.bike_ID, 2);
    EXPECT_TRUE(isSaved());
    AllTeamsData::SelectTeam(1);
    EXPECT_TRUE(isSaved());
}

TEST_F(LineUpTest, APartThatFillsAGapIsSavedInItsPlace) {
    std::vector<IDWithLevel>& parts = Teams().teamConfigs[0].bikePart_IDLevels;
    // The id is kept before the part is removed, so that the reward gives back exactly the one
    // that is missing.
    const std::uint16_t missing = GetItemID(parts.back());
    parts.pop_back();
    _records->Saves.Clear();
    RewardSystem::BikePartReward(missing).Grant();
    EXPECT_TRUE(Teams().teamConfigs[0].HasAllParts());
    // One save for the reward, not one for each step of it.
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_TEAM", 0), 1);
}

TEST_F(LineUpTest, AnEmptyLineUpBeginsAsACopyOfTheFirst) {
    const auto brakes = BikePartDatabase::GetInstance()->GetDataByID(301);
    Edit<InventoryData>()->AddItem(DataType::PART, GetIDWithLevel(301, 4), 1);
    Edit<AllTeamsData>()->AssignNewPart(*brakes);
    const std::uint32_t score = Teams().GetSelectedTeam().GetScore();
    // The second line-up is still empty, so selecting it fills it from the first, brakes included,
    // and the scores agree.
    AllTeamsData::SelectTeam(1);
    EXPECT_EQ(Teams().GetSelectedTeam().GetScore(), score);
    EXPECT_TRUE(Teams().IsPartEquipped(301));
    EXPECT_EQ(Teams().TryGetPartIdOfType(brakes->BikePartType), 301);

    // An upgrade counts in both.
    Edit<InventoryData>()->AddItem(DataType::PART, GetIDWithLevel(301, 5), 1);
    AllTeamsData::UpdateData(301, DataType::PART);
    // The part assigned last stands at the end of the list, and both lists must hold it at level
    // 5.
    for (const int i : {0, 1})
        EXPECT_EQ(Teams().teamConfigs[i].bikePart_IDLevels.back(), GetIDWithLevel(301, 5)) << i;

    // An index out of range is reported as a problem and does not throw.
    AllTeamsData::SelectTeam(7);
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"Team index 7 is out of range. Total teams: 3"});
}

TEST_F(LineUpTest, OthersStandInForCardsThatWereTakenOut) {
    // Gives a copy of what the built team really rides with, which can differ from the saved
    // record in teamConfigs.
    const auto idLevels = [&] { return Teams().GetSelectedTeam().TeamConfig; };
    const Teams::TeamConfig whole = idLevels();
    Teams::TeamConfig& chosen = Teams().teamConfigs[0];
    // No card has the id 999, so both the rider and the first part now point at something the
    // catalogue lacks.
    chosen.pilotA_IDLevel = chosen.bikePart_IDLevels.front() = GetIDWithLevel(999, 5);
    // He still owns them, at a level that no other card has.
    Cards().AddItem(DataType::PILOT, GetIDWithLevel(999, 5), 1);
    Cards().AddItem(DataType::PART, GetIDWithLevel(999, 5), 1);
    const std::string saved = ToJson(chosen);
    // Builds the team again: the gaps are filled with cards the player owns, here the very ones
    // that stood there before.
    Teams().UpdateSelectedTeam();
    EXPECT_EQ(idLevels().pilotA_IDLevel, whole.pilotA_IDLevel);
    EXPECT_EQ(idLevels().bikePart_IDLevels, whole.bikePart_IDLevels);
    EXPECT_TRUE(Teams().IsPilotEquipped(GetItemID(whole.pilotA_IDLevel)));
    EXPECT_EQ(ToJson(chosen), saved);  // they may come back

    const std::uint16_t standIn = GetItemID(whole.bikePart_IDLevels.front());
    const auto part = BikePartDatabase::GetInstance()->Find(standIn);
    Edit<AllTeamsData>()->AssignNewPart(*part);
    EXPECT_TRUE(chosen.HasAllParts());
    EXPECT_EQ(GetItemID(chosen.bikePart_IDLevels.back()), standIn);
}

// Each record lacks something: all of its fields, any team for a negative index, or a second rider
// and the parts in a list that is shorter than its index. A team with a score must come out of
// each.
TEST_F(LineUpTest, AnotherPlayersDamagedRecordStillMakesATeam) {
    for (
        const char* record :
        {R"({})", R"({"teamConfigs":[],"selectedTeamIndex":-4})",
         R"({"teamConfigs":[{"pilotA_IDLevel":4097,"pilotB_IDLevel":0}],"selectedTeamIndex":9})"}) {
        const auto teams = Teams::AllTeamsData::FromJson(record);
        EXPECT_GT(teams->GetSelectedTeam().GetScore(), 0u) << record;
        TakeProblems();
    }
    EXPECT_EQ(Teams::AllTeamsData::FromJson(""), nullptr);
}

TEST_F(LineUpTest, ADrinkCountsForOneRace) {
    using enum StatsSystem::StatsType;
    // The sum and the score are taken before any drink, as the measure for what follows.
    const Share<Pilot> rider = Teams().GetSelectedTeam().PilotA;
    const std::int32_t sum = rider->StatsManager.GetSumStats(SPEED);
    const std::uint32_t score = rider->GetScore();
    // The second drink takes the place of the first, so only number 3 is left.
    for (const std::uint16_t id : {1, 3})
        rider->SetDrink(DrinkDatabase::GetInstance()->GetDataByID(id));
    EXPECT_EQ(rider->EquippedDrink()->ID, 3);
    EXPECT_EQ(rider->StatsManager.GetSumStats(SPEED), sum + 6);
    EXPECT_EQ(rider->StatsManager.GetAnyDrink()->SerieID, 1);
    // A drink raises the stats but not the score, which must stay the same whatever is drunk
    // before a race.
    EXPECT_EQ(rider->GetScore(), score);
    rider->RemovedDrink();
    EXPECT_EQ(rider->StatsManager.GetSumStats(SPEED), sum);
    EXPECT_EQ(rider->EquippedDrink(), nullptr);
    EXPECT_EQ(rider->StatsManager.GetAnyDrink(), nullptr);
}

TEST_F(LineUpTest, ATeamOfTheCatalogueRidesItsPlainestCardsOnItsOwnBike) {
    for (std::uint16_t team = 1; team <= 12; ++team) {
        // Built from the catalogue by the number of the team, with nothing taken from the player's
        // own cards.
        const Teams::Team riders(Teams::TeamFactory::CreateSpecificTeamConfig(team));
        for (const auto& rider : riders.Riders()) {
            EXPECT_EQ(rider->Data->TeamID, team);
            EXPECT_EQ(rider->Data->Rarity, Rarity::COMMON);
        }
        // Two different riders, not the same card twice.
        EXPECT_NE(riders.PilotA->Data->Number, riders.PilotB->Data->Number);
        EXPECT_EQ(riders.Bike().Data->ID, team);
    }
}

}  // namespace
}  // namespace Orvane
