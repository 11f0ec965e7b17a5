/*
 * Plays the "race" script line from start to end as the player "rich" and checks what it leaves
 * behind: one change of the series' trophies, no current party, and the Home scene in place of the
 * Race scene.
 */
#include <gmock/gmock.h>

#include "game/race/parties/IPartyService.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class RaceStepTest : public GameTest {
protected:
    RaceStepTest() : GameTest({.Player = "rich"}) {}
};

TEST_F(RaceStepTest, ADuelIsRiddenFromTheMenuAndBackAndCountsOnce) {
    constexpr double longest = 600;  // s
    const GameStateSystem::SeriesPlayerData& series =
        *Get<GameStateSystem::IGameStateService>()->State().SeriesPlayerData;
    const std::uint16_t serie = series.GetMostAdvancedSerieID();
    // Added before the count is read, so these 50 are part of the base that the race's own change
    // is measured from.
    Edit(series)->AddSerieTrophies(serie, 50, false);
    const int trophies = series.GetSerieTrophiesCount(serie);

    const Engine::Task<> race = Engine::Script::PlayLine("race");
    ASSERT_TRUE(RunUntil([&] { return race.IsDone(); }, longest));
    race.Result();
    const std::shared_ptr<SerieData> row = SerieDatabase::GetInstance()->GetDataByID(serie);
    // Who wins is not fixed, so either change passes.
    EXPECT_THAT(series.GetSerieTrophiesCount(serie),
                testing::AnyOf(trophies + row->WinTrophy, trophies + row->LoseTrophy));
    EXPECT_FALSE(Get<Parties::IPartyService>()->Current());
    EXPECT_TRUE(Engine::Scenes::Find("Home"));
    EXPECT_FALSE(Engine::Scenes::Find("Race"));
}

}  // namespace
}  // namespace Orvane
