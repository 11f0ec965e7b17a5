/*
 * Checks that the switches for the teams appear once the player's series allow it, and that they
 * stay in step with the stored team index. The test changes the series records, announces the
 * change and looks at the selector; then it chooses one team by its switch and another through the
 * record.
 */
#include "game/menu/pages/TeamSelector.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/toggles/BetterToggle.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class TeamSelectorTest : public GameTest {
protected:
    TeamSelectorTest() : GameTest({.Player = "rich"}) {}
};

TEST_F(TeamSelectorTest, LineUpsCanBeSwitchedFromTheSeriesOnThatAllowsIt) {
    using namespace GameStateSystem;
    const GameState& state = GameState::Current();
    Boosters::BoosterDatabase::CreateStarterBooster()->GrantRewards();
    const auto* selector = Engine::Scenes::FindFirst<TeamSelector>();
    Engine::Object& teams = *selector->GetObject().Find("Teams");
    EXPECT_FALSE(teams.IsActive());

    for (SeriePlayerData& serie : Writable<SeriesPlayerData>().seriesPlayerData) {
        serie.Discovered = true;
        serie.Trophy = 400;
    }
    // No frame runs before the next check, so the selector must have reacted by the time this call
    // returns.
    state.SeriesPlayerData->SetDirty();
    EXPECT_TRUE(teams.IsActive());

    // It follows the record, and the record follows it.
    const std::uint32_t score = state.AllTeamsData->GetSelectedTeam().GetScore();
    // The switches count from 1 and the index from 0: switch "2" selects index 1, and
    // SelectTeam(0) turns on switch "1".
    teams.Find("2")->Get<BetterToggle>()->Toggle();
    EXPECT_EQ(state.AllTeamsData->selectedTeamIndex, 1);
    EXPECT_EQ(state.AllTeamsData->GetSelectedTeam().GetScore(), score);
    AllTeamsData::SelectTeam(0);
    EXPECT_TRUE(teams.Find("1")->Get<BetterToggle>()->IsActive());
    EXPECT_FALSE(teams.Find("2")->Get<BetterToggle>()->IsActive());
    TakeProblems();
}

}  // namespace
}  // namespace Orvane
