/*
 * Changes a new player's records, starts the game again and compares what comes back, once offline
 * and once online. The online run first finishes the tutorial and restarts, so the test begins
 * with the online store; the offline run uses the game as the fixture leaves it.
 */
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "support/GameTest.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

struct Store {
    const char* Name;
    bool IsOnline;
};
class RecordsTest : public GameTest, public testing::WithParamInterface<Store> {
protected:
    RecordsTest() {
        if (!GetParam().IsOnline) return;
        Wait(Script::PlayLine("finish-tutorial"));
        StartAnew();
    }
    void StartAnew() {
        StartAgain();
        ReachMenu();
        TakeProblems();  // a new player's records aren't there yet
    }
};
INSTANTIATE_TEST_SUITE_P(, RecordsTest,
                         testing::Values(Store{"Offline", false}, Store{"Online", true}),
                         [](const auto& info) { return std::string(info.param.Name); });

TEST_P(RecordsTest, ANewPlayerHasAllRecordsAndFindsThemAgain) {
    // A copy, because the restart replaces the records.
    const std::string name = Record<PlayerData>().Name;
    EXPECT_TRUE(Record<SeriesPlayerData>().IsSerieUnlocked(1));
    EXPECT_EQ(Record<AllTeamsData>().teamConfigs.size(), 3u);

    // Set before an edit of the same record, so it is there when that is saved. It must still be
    // false afterwards: the flag doesn't outlast a restart.
    Writable<StatsData>().HasJustLost = true;
    Edit<StatsData>()->RegisterWheelSpin();
    Writable<BuddiesData>().BuddiesProgression = 4;
    // A change through Writable isn't saved by itself, so the record is marked; an edit does this
    // at its end.
    Record<BuddiesData>().SetDirty();
    Edit<SeriesPlayerData>()->AddSerieTrophies(1, 30, false);
    // Nothing was changed here: an untouched record must survive saving and loading too.
    Record<RecentOpponentsData>().SetDirty();
    Edit<CurrentSeasonData>()->BoughtShopElement(7);
    Writable<AllTeamsData>().teamConfigs[2].bike_ID = 5;
    Record<AllTeamsData>().SetDirty();
    StartAnew();

    const GameState& state = GameState::Current();
    EXPECT_EQ(state.Player->Name, name);
    EXPECT_EQ(state.Stats->WheelSpinned, 1u);
    EXPECT_FALSE(state.Stats->HasJustLost);
    EXPECT_EQ(state.Buddies->BuddiesProgression, 4u);
    EXPECT_EQ(state.SeriesPlayerData->GetTotalTrophies(), 30);
    EXPECT_EQ(state.SeasonData->GetBoughtAmount(7), 1u);
    EXPECT_EQ(state.AllTeamsData->teamConfigs[2].bike_ID, 5);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
