/*
 * Checks a grand prix weekend at three points: when its page lets a race start, how points reach
 * the leaderboard, and where the reward zones end. The first two work on the same table row and
 * move the clock to dates taken from it, so they don't depend on the day they run. The zones are
 * plain arithmetic and need no game.
 */
#include "engine/cloud/Backend.h"
#include "engine/ui/Button.h"
#include "game/competition/grand_prix/GrandPrixLeaderboardTier.h"
#include "game/competition/grand_prix/GrandPrixManager.h"
#include "game/race/parties/GrandPrixParty.h"
#include "game/race/parties/IPartyService.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/competition/GrandPrixLeaderboardHelper.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class WeekendTest : public GameTest {
protected:
    WeekendTest() : GameTest({.Player = "mid-game"}) {}

    static void SetDate(const Engine::DateTime& date) { Engine::Time::SetUtcTicks(date.Ticks()); }

    // Members are built after the base class, so the game is already set up when the table is
    // read.
    const std::shared_ptr<GrandPrixData> _weekend = GrandPrixDatabase::GetInstance()->Items()[3];
};

TEST_F(WeekendTest, OnlyTheRunningWeekendCanBeRacedAgainstTenTeams) {
    GrandPrixManager& page = *Engine::Scenes::FindFirst<GrandPrixManager>();
    const auto second = Engine::TimeSpan::FromSeconds(1);
    // One second outside either end is enough to be closed, while StartTime itself, used below,
    // already counts as open.
    for (const Engine::DateTime& closed :
         {_weekend->StartTime - second, _weekend->EndTime + second}) {
        SetDate(closed);
        // The page is initialized again after each change of date, before the button is pressed.
        page.Initialize(_weekend);
        page.InitSprint();
        EXPECT_FALSE(Parties::CurrentParty());
    }
    SetDate(_weekend->StartTime);
    page.Initialize(_weekend);
    page.InitSprint();
    page.InitGrandPrix();  // further presses change nothing
    const auto party = Parties::CurrentParty<Parties::GrandPrixParty>();
    ASSERT_TRUE(party);
    // The sprint was pressed first, and the later press for the grand prix must not replace its
    // party.
    EXPECT_EQ(party->Session, GrandPrixSession::SPRINT);
    // Eleven participants are the player and the ten teams.
    ASSERT_TRUE(RunUntil([&] { return party->Participants().size() == 11; }));
    ASSERT_TRUE(RunUntil([] { return Engine::Scenes::Find("Race") != nullptr; }));
    EXPECT_TRUE(RunUntil([] { return Engine::Scenes::Find("GrandPrixMatchmaking") == nullptr; }));
    EXPECT_FALSE(Engine::Scenes::Find("GrandPrix"));
    TakeProblems();
}

TEST_F(WeekendTest, TheBoardCatchesUpWithThePlayer) {
    // Reads the entry back from the backend, so the test sees what has arrived there and not what
    // the record holds.
    const auto score = [this] {
        return Wait(Engine::Cloud::Backend::Current().Leaderboards->OwnEntry(
                        _weekend->LeaderboardKey))
            .Score;
    };
    SetDate(_weekend->StartTime);
    auto& pass = Writable(
        Record<GrandPrixPlayerDatas>().GetOrCreateGrandPrixPlayerData(_weekend->ID).GetRacePass());
    // Zero comes first: a pass without points has to read as 0 on the board, and the 14 must then
    // replace that score.
    for (const std::uint32_t points : {0u, 14u}) {
        pass.SprintPoints = points;
        Wait(GrandPrixLeaderboardHelper::AddPlayerScoreIfNeeded(_weekend));
        EXPECT_EQ(score(), points);
    }
}

TEST(WeekendZonesTest, EndAtTenThirtyAndSeventyPercent) {
    using enum GrandPrixLeaderboardTier;
    // Shares are rounded up: of 7 players, 0.7, 2.1 and 4.9 give the last ranks 1, 3 and 5. Silver
    // reaches one rank further where 30 percent is a whole number, 31 of 100 and 16 of 50. A
    // single player is gold, since the first matching zone wins.
    const struct {
        std::size_t Count, LastGold, LastSilver, LastCopper;  // ranks
    } cases[] = {{100, 10, 31, 70}, {50, 5, 16, 35}, {7, 1, 3, 5}, {1, 1, 1, 1}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Count);
        // Ranks count from 1, but TierOf takes a position from 0, hence rank - 1.
        for (std::size_t rank = 1; rank <= c.Count; ++rank)
            EXPECT_EQ(TierOf(rank - 1, c.Count), rank <= c.LastGold     ? GOLD
                                                 : rank <= c.LastSilver ? SILVER
                                                 : rank <= c.LastCopper ? COPPER
                                                                        : NONE);
    }
}

}  // namespace
}  // namespace Orvane
