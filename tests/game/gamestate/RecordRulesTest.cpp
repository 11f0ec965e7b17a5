/*
 * Checks the rules by which a player's records change: streaks, money, trophies, seasons, leagues
 * and snapshots of the collection. Apart from the test of a new player's board, each takes a
 * record out of State(), changes it through the record's own methods and compares the fields
 * afterwards. Where _records->Saves is read, it counts how often a key was saved, which shows that
 * no change is left unsaved or saved twice.
 */
#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/LeagueLeaderboardHelper.h"
#include "game/competition/SeasonUtils.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

class RecordRulesTest : public PlayerTest {};

TEST_F(RecordRulesTest, AStreakTurnsWithTheFirstOtherResult) {
    StatsData& stats = *State().Stats;
    // The streak carries a sign: wins count up from 1 and losses down from -1. After two wins a
    // loss gives -1, not 1, so the old streak is dropped rather than reduced.
    constexpr struct {
        bool Won;
        int Streak;
    } Duels[] = {{true, 1}, {true, 2}, {false, -1}, {false, -2}, {true, 1}};
    for (const auto& duel : Duels) {
        stats.RegisterSprintsDuel(duel.Won);
        EXPECT_EQ(stats.CurrentWinStreak, duel.Streak);
        EXPECT_EQ(stats.HasJustLost, !duel.Won);
    }
    stats.RegisterGrandPrix(false, true);
    EXPECT_EQ(stats.CurrentWinStreak, 1) << "who comes second of eleven teams has lost no duel";
    // The best streak stays at the 2 of the second duel; the last win only brought the current one
    // back to 1.
    EXPECT_EQ(stats.TopWinStreak, 2u);
    EXPECT_EQ(stats.SprintsDuelWins, 3u);
    // Five duels and one grand prix, each saved once.
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_STATS", 0), 6);
}

TEST_F(RecordRulesTest, MoneyIsSpentWholeOrNotAtAll) {
    CurrencyData& money = *State().CurrencyData;
    money.Hard = 100;
    EXPECT_FALSE(money.TrySpend(CurrencyType::HARD, 101));
    EXPECT_EQ(money.Hard, 100u);
    // Read as a signed number, the result is 100 - 150 = -50, so a purchase that is too dear shows
    // how much is missing. Asking changes nothing: the next line still spends the full 100.
    EXPECT_EQ(static_cast<std::int64_t>(money.AmountAfterPurchase(CurrencyType::HARD, 150)), -50);
    EXPECT_TRUE(money.TrySpend(CurrencyType::HARD, 100));
    // A price of 0 can be paid from an empty purse.
    EXPECT_TRUE(money.TrySpend(CurrencyType::SOFT, 0));
    // Season points are booked twice: in the purse, and in the season's total, which is a
    // different record.
    money.Add(CurrencyType::SEASON, 5);
    EXPECT_EQ(State().SeasonData->TotalSeasonPointsEarned, 5u);
    EXPECT_EQ(ToJson(money), R"({"Soft":0,"Hard":0,"Season":5,"PremiumWheelSpin":0})");
}

TEST_F(RecordRulesTest, AWonDuelGivesBackTheLossThatWasBookedInAdvance) {
    SeriesPlayerData& series = *State().SeriesPlayerData;
    SeriePlayerData& second = *series.GetSeriePlayerDataBySerieID(2);
    series.GetSeriePlayerDataBySerieID(1)->Trophy = 98;
    second.Trophy = 3;
    second.Discovered = true;
    // The loss locks the series: 101 trophies open it from 100 on.
    const std::int32_t lost = series.AddSerieTrophies(2, -6, false);
    // The return value is what was really taken. Of the 6 only 3 were there, so the series stops
    // at 0 and -3 comes back. The caller has to keep this number: giving back 6 would make a
    // present of 3.
    EXPECT_EQ(lost, -3);
    // 98 + 0 trophies are too few for the 100 that are needed.
    EXPECT_FALSE(series.IsSerieUnlocked(2));
    series.GiveBackSerieTrophies(2, -lost);
    EXPECT_EQ(series.AddSerieTrophies(2, 20, true), 20);
    // 3 - 3 + 3 + 20 = 23, as if the loss had never been booked.
    EXPECT_EQ(second.Trophy, 23);
    EXPECT_EQ(series.GetMostAdvancedSerieID(), 2);
    // The loss, its return and the win are saved once each.
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_TROPHIES", 0), 3);
}

TEST_F(RecordRulesTest, ANewSeasonBeginsOnceAndAClockThatWentBackBringsNoSecondOne) {
    State().Buddies = MakeShare<BuddiesData>();
    CurrentSeasonData& season = *State().SeasonData;
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    // Pretends that the player last rode in the given season, with 4 races and a streak of 9 days,
    // runs the reset to its end and tells whether a new season began. In both cases the last
    // played season must then be the current one.
    const auto play = [&](std::int32_t lastPlayed) {
        season.LastPlayedSeasonNumber = lastPlayed;
        season.RacePlayed = 4;
        State().Player->DaysStreak = 9;
        // The reset is a task that may need several frames, so its effects are read only once it
        // is done.
        const Task<> reset = season.ResetDataIfNeeded();
        while (!reset.IsDone())
            Frame();
        EXPECT_EQ(season.LastPlayedSeasonNumber, current);
        return season.RacePlayed == 0 && State().Player->DaysStreak == 1;
    };
    EXPECT_TRUE(play(current - 1));
    EXPECT_FALSE(play(current));
    EXPECT_FALSE(play(current + 1));  // the clock has gone back
    // The later season, from before the clock went back, stays noted.
    EXPECT_EQ(season.LatestSeasonNumber, current + 1);
    // With the current season noted as already reached, coming from the one before it starts
    // nothing. This holds for one reset only: the same call right after it does begin a season.
    season.LatestSeasonNumber = current;
    EXPECT_FALSE(play(current - 1));  // it returns to where it was
    EXPECT_TRUE(play(current - 1));
    EXPECT_EQ(season.GetSeasonResultData(), nullptr);  // offline there is no board
}

TEST_F(RecordRulesTest, ALeagueMovesByOneAndStopsAtItsEnds) {
    using enum League::LeagueLeaderboardTier;
    LeagueGameStateData& league = *State().LeagueGameStateData;
    // The leagues run from 0 to 5. BOTTOM leads from 3 to 2 but leaves 0 alone, and UP leads from
    // 0 to 1 but leaves 5 alone.
    constexpr struct {
        int From;
        League::LeagueLeaderboardTier Tier;
        int To;
    } Cases[] = {{0, BOTTOM, 0}, {0, UP, 1}, {3, MIDDLE, 3}, {3, BOTTOM, 2}, {5, UP, 5}};
    for (const auto& c : Cases) {
        league.CurrentPlayerLeagueID = static_cast<std::uint16_t>(c.From);
        league.UpdateLeagueID(c.Tier);
        EXPECT_EQ(league.CurrentPlayerLeagueID, c.To);
    }
    // The first value is multiplied by 65536 and the average is added in hundredths: 3 * 65536 +
    // 1234 = 197842. The third decimal is lost, so 12.345 comes back as 12.34.
    EXPECT_EQ(League::LeagueLeaderboardHelper::PackScore(3, 12.345f), 197842);
    EXPECT_FLOAT_EQ(League::LeagueLeaderboardHelper::UnpackScore(197842).AvgPoints, 12.34f);
}

TEST_F(RecordRulesTest, ANewPlayersBoardIsSplitWhenAllAre) {
    for (const bool isSplit : {true, false}) {
        TextResources::Replace(
            {{"LEAGUES_PARAMS", isSplit ? R"({"ActiveSeparation":true})" : "{}"}});
        const auto league = LeagueGameStateData::CreateDefaultLeagueGameStateData();
        // Two truth values are compared: with the separation the league's name must be filled,
        // without it empty.
        EXPECT_NE(league->CurrentPlayerSerieLeague.empty(), isSplit);
    }
    // The replaced texts would otherwise still be there for the tests that follow.
    TextResources::Replace({});
}

TEST_F(RecordRulesTest, ASnapshotShowsTheCollectionAsItWas) {
    Inventory& inventory = *State().Inventory;
    inventory.Data->Items.push_back({.ID = 0x1005});
    inventory.CreateSnapshot("before");
    inventory.Data->Items[0].Level = 3;
    // The snapshot is a copy of its own: raising the live item to 3 leaves it at level 1.
    EXPECT_EQ(inventory.GetInventoryData("before")->Items[0].Level, 1u);
    EXPECT_EQ(inventory.GetInventoryData()->Items[0].Level, 3u);
    // Were the first one overwritten here, the restore below would bring back level 3.
    inventory.CreateSnapshot("before");  // keeps the first one
    EXPECT_TRUE(inventory.RestoreFromSnapshot("before"));
    EXPECT_EQ(inventory.Data->Items[0].Level, 1u);
    inventory.ClearSnapshot("before");
    // A cleared snapshot can't be restored. This call and the repeated snapshot are the two that
    // were turned down.
    EXPECT_FALSE(inventory.RestoreFromSnapshot("before"));
    EXPECT_EQ(TakeProblems().size(), 2u);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
