/*
 * Checks the rules of the player's records: saving, streaks, trophies, money, days, seasons,
 * leagues and inventory snapshots. Most tests prepare a record directly through Writable, then act
 * through Edit or the record's own methods and read the result back. Edit saves when it ends, so
 * the save counts tell how many edits took place. Tests that replace text tables put the real ones
 * back at their end, since the tables are shared.
 */
#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

class RecordRulesTest : public PlayerTest {};

// Turns rewards into text, so that two lists can be compared by content and not by pointer; an
// empty pointer becomes "none".
std::vector<std::string> Describe(const RewardSystem::Rewards& rewards) {
    std::vector<std::string> texts;
    for (const auto& reward : rewards)
        texts.push_back(reward ? reward->Describe() : "none");
    return texts;
}

TEST_F(RecordRulesTest, AnEditSavesAndTellsOnceAtItsEndAndNotAfterAFailure) {
    const auto saves = [this] { return _records->Saves.ValueOr("GAME_STATE_STATS", 0); };
    int told = 0;
    Record<StatsData>().OnBecomeDirty.Add([&] { ++told; });
    {
        // The inner edit ends with its statement while the outer one is still open, so nothing may
        // be saved yet. Both changes go out together when the outer one leaves the block.
        Edit<StatsData> stats;
        stats->RegisterCardUpgrade();
        Edit<StatsData>()->RegisterWheelSpin();
        EXPECT_EQ(saves() + told, 0);
    }
    EXPECT_EQ(saves(), 1);
    EXPECT_EQ(told, 1);
    const auto fail = [] {
        Edit<StatsData> stats;
        throw Error("half-way");
    };
    EXPECT_THROW(fail(), Error);
    // Still one save and one notice from before: an edit left by an exception adds neither.
    EXPECT_EQ(saves() + told, 2);
}

TEST_F(RecordRulesTest, AStreakTurnsWithTheFirstOtherResult) {
    const StatsData& stats = Record<StatsData>();
    // Wins count up from 1 and losses down from -1. The first result of the other kind doesn't
    // step through 0 but starts at once at 1 or -1.
    constexpr struct {
        bool Won;
        int Streak;
    } Duels[] = {{true, 1}, {true, 2}, {false, -1}, {false, -2}, {true, 1}};
    for (const auto& duel : Duels) {
        Edit<StatsData>()->RegisterSprintsDuel(duel.Won);
        EXPECT_EQ(stats.CurrentWinStreak, duel.Streak);
        EXPECT_EQ(stats.HasJustLost, !duel.Won);
    }
    // A Grand Prix continues the streak of the duels: 1 becomes 2. Only the first argument decides
    // about a win, as the second is true in both calls.
    Edit<StatsData>()->RegisterGrandPrix(true, true);
    EXPECT_EQ(stats.CurrentWinStreak, 2);
    Edit<StatsData>()->RegisterGrandPrix(false, true);
    EXPECT_EQ(stats.CurrentWinStreak, -1) << "second of eleven teams is no win";
    EXPECT_EQ(stats.TopWinStreak, 2u);
    // The three duels won; the Grand Prix isn't among them. The 7 saves are five duels and two
    // Grand Prix, one edit each.
    EXPECT_EQ(stats.SprintsDuelWins, 3u);
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_STATS", 0), 7);
}

TEST_F(RecordRulesTest, ADuelPromisesTheTrophiesThatItCanBring) {
    SeriesPlayerData& series = Writable<SeriesPlayerData>();
    const SerieData& first = *SerieDatabase::GetInstance()->GetDataByID(1);  // up to 100
    // From 90 a win brings only 10, as the series ends at 100; from 0 a loss takes nothing, as
    // trophies don't fall below zero.
    constexpr struct {
        int Trophies, Win, Loss;
    } cases[] = {{0, 20, 0}, {50, 20, -4}, {90, 10, -4}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Trophies);
        series.GetSeriePlayerDataBySerieID(1)->Trophy = c.Trophies;
        EXPECT_EQ(series.ForecastTrophies(first, true), c.Win);
        EXPECT_EQ(series.ForecastTrophies(first, false), c.Loss);
        // Comes after both forecasts because it changes the trophies. What is really added must
        // equal what was promised.
        EXPECT_EQ(series.AddSerieTrophies(1, first.WinTrophy, true), c.Win);
    }
}

TEST_F(RecordRulesTest, MoneyIsSpentWholeOrNotAtAll) {
    CurrencyData& money = Writable<CurrencyData>();
    money.Hard = 100;
    // One more than there is: the purchase is refused and the balance stays untouched.
    EXPECT_FALSE(CurrencyData::TrySpend(CurrencyType::HARD, 101));
    EXPECT_EQ(money.Hard, 100u);
    // A preview may go below zero, 100 - 150 = -50, and spends nothing.
    EXPECT_EQ(static_cast<std::int64_t>(money.AmountAfterPurchase(CurrencyType::HARD, 150)), -50);
    EXPECT_TRUE(CurrencyData::TrySpend(CurrencyType::HARD, 100));
    EXPECT_TRUE(CurrencyData::TrySpend(CurrencyType::SOFT, 0));
    Edit<CurrencyData>()->GiveBack(CurrencyType::HARD, 70);
    EXPECT_TRUE(CurrencyData::TrySpend(CurrencyType::HARD, 70));
    // The spending of 100, of 0 and of 70 and the giving back make four. A price of 0 is saved
    // like any other, the refused purchase is not.
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_CURRENCY", 0), 4);
    // Season points are also added to the season's total of points earned, which is another
    // record.
    money.Add(CurrencyType::SEASON, 5);
    EXPECT_EQ(State().SeasonData->TotalSeasonPointsEarned, 5u);
    EXPECT_EQ(ToJson(money), R"({"Soft":0,"Hard":0,"Season":5,"PremiumWheelSpin":0})");
}

TEST_F(RecordRulesTest, AWonDuelGivesBackTheLossThatWasBookedInAdvance) {
    SeriesPlayerData& series = Writable<SeriesPlayerData>();
    SeriePlayerData& second = *series.GetSeriePlayerDataBySerieID(2);
    series.GetSeriePlayerDataBySerieID(1)->Trophy = 98;
    second.Trophy = 3;
    // Set by hand, since the trophies are written directly here and not won.
    second.Discovered = true;
    // The loss locks the series: 101 trophies open it from 100 on.
    const std::int32_t lost = Edit<SeriesPlayerData>()->AddSerieTrophies(2, -6, false);
    EXPECT_EQ(lost, -3);
    EXPECT_FALSE(series.IsSerieUnlocked(2));
    Edit<SeriesPlayerData>()->GiveBackSerieTrophies(2, -lost);
    // With 98 trophies left the series was locked; had nothing been given back first, the win
    // would have to be booked on a locked series.
    EXPECT_EQ(Edit<SeriesPlayerData>()->AddSerieTrophies(2, 20, true), 20);
    EXPECT_EQ(second.Trophy, 23);
    EXPECT_EQ(series.GetMostAdvancedSerieID(), 2);
    EXPECT_EQ(_records->Saves.ValueOr("GAME_STATE_TROPHIES", 0), 3);
}

TEST_F(RecordRulesTest, ANewPlayerRacesAlsoWhenTheFirstSeriesIsGone) {
    const std::string series = *TextResources::Read("SERIES");
    // Cuts the table's text just before series 2 and opens the list again. The search needs this
    // exact spelling, with its space after the colon.
    TextResources::Replace({{"SERIES", "[" + series.substr(series.find("{\"ID\": 2,"))}});
    // Announces the changed table, so that what was built from the old one is renewed before the
    // records are asked.
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    EXPECT_TRUE(Record<SeriesPlayerData>().IsSerieUnlocked(2));
    EXPECT_FALSE(Record<SeriesPlayerData>().IsSerieUnlocked(3));
    TextResources::Replace({});
    TakeProblems();
}

TEST_F(RecordRulesTest, ADayBeginsOnceWhateverTheClockDoes) {
    using enum Challenges::ChallengeType;
    enum Change { Nothing, Rewards, Day };
    const struct {
        const char* Name;
        DateTime Now;
        Change Change;
    } looks[] = {
        {"before noon", DateTime(2026, 7, 1, 11), Nothing},
        {"noon", DateTime(2026, 7, 1, 12), Rewards},
        {"evening", DateTime(2026, 7, 1, 20), Nothing},
        {"the clock runs six hours ahead", DateTime(2026, 7, 2, 2), Day},
        {"it is put right", DateTime(2026, 7, 1, 21), Nothing},
        {"the same midnight once more", DateTime(2026, 7, 2, 0), Nothing},
        {"the same noon", DateTime(2026, 7, 2, 12), Rewards},
        {"the next midnight", DateTime(2026, 7, 3, 0), Day},
        {"the clock runs a year ahead", DateTime(2027, 7, 3, 0), Day},
        {"it is put right, too", DateTime(2026, 7, 3, 1), Nothing},
        {"and doesn't have to catch up", DateTime(2026, 7, 4, 0), Day},
    };
    DailyData& day = Writable<DailyData>();
    ChallengesGameStateData& challenges = Writable<ChallengesGameStateData>();
    // An hour before the first look, so noon is the first border that is crossed.
    day.LastResetCheckTime = DateTime(2026, 7, 1, 10);
    day.LoadDailyRewards();
    for (const auto& look : looks) {
        SCOPED_TRACE(look.Name);
        // Every look starts with used-up values, so a reset shows as a change and a missing one as
        // the old number.
        day.RaceWins = 3;
        day.FreeWheelSpinRewardClaimed = true;
        day.AdDatas.Datas = {{.AdsWatchedToday = 2}};
        for (const Challenges::ChallengeType type : {Daily, Season})
            challenges.ResetChallenge(1, type, 5);
        Time::SetUtcTicks(look.Now.Ticks());
        DailyData::ResetDataIfNeeded();
        const bool isNewDay = look.Change == Day;
        EXPECT_EQ(day.RaceWins, look.Change == Nothing ? 3u : 0u);
        EXPECT_EQ(day.FreeWheelSpinRewardClaimed, !isNewDay);
        EXPECT_EQ(day.AdDatas.Datas[0].AdsWatchedToday, isNewDay ? 0 : 2);
        EXPECT_EQ(challenges.GetChallengeProgress(1, Daily), isNewDay ? 0u : 5u);
        // The seasonal challenge keeps its 5 on every day; only the daily one falls back to 0.
        EXPECT_EQ(challenges.GetChallengeProgress(1, Season), 5u);
        // The next start promises the same gifts.
        const std::vector<std::string> gifts = Describe(day.GetDailyRewards());
        day.LoadDailyRewards();
        EXPECT_EQ(gifts, Describe(day.GetDailyRewards()));
    }
}

TEST_F(RecordRulesTest, InPlaceOfADaysGiftOfANewerGameComesTheNextOne) {
    TextResources::Replace({{"DAILY_REWARD_BOOSTER_LIST", R"([
        {"Type":"CURRENCY","Currency":"HARD","BaseAmount":1}, {"Type":"OF A NEWER GAME"},
        {"Type":"CURRENCY","Currency":"HARD","BaseAmount":2}])"}});
    const DailyData& day = Record<DailyData>();
    day.LoadDailyRewards();
    // The unknown entry drops out before the list repeats. Were it merely replaced at its place,
    // the 2 would come twice in a row.
    EXPECT_EQ(Describe(day.GetDailyRewards()),
              (std::vector<std::string>{"1 HARD", "2 HARD", "1 HARD", "2 HARD"}));
    TextResources::Replace({});
    TakeProblems();
}

TEST_F(RecordRulesTest, WhoHasCompletedASeriesGoesOnWhateverBecameOfEarlierOnes) {
    SeriesPlayerData& series = Writable<SeriesPlayerData>();
    series.GetSeriePlayerDataBySerieID(1)->Trophy = 90;  // when he left it there were no more
    series.GetSeriePlayerDataBySerieID(2)->Trophy = 120;
    // 120 + 20 = 140 doesn't complete series 2. The next 20 stop at its end of 150, which opens
    // series 3 although series 1 stands at 90. The total is 90 + 150 + 20 = 260.
    series.AddSerieTrophies(2, 20, false);
    EXPECT_FALSE(series.IsSerieUnlocked(3));
    series.AddSerieTrophies(2, 20, false);
    EXPECT_TRUE(series.IsSerieUnlocked(3));
    EXPECT_EQ(series.AddSerieTrophies(3, 20, false), 20);
    EXPECT_EQ(series.GetTotalTrophies(), 260);
}

TEST_F(RecordRulesTest, OnlyTheLastSeriesIsNeverCompleted) {
    for (SeriePlayerData& serie : Writable<SeriesPlayerData>().seriesPlayerData) {
        serie.Trophy = static_cast<std::int32_t>(
            SerieDatabase::GetInstance()->GetDataByID(serie.ID)->MaxTrophy);
        // Compares addresses, so the loop must run over references to the stored elements, not
        // over copies.
        const bool isLast = &serie == &State().SeriesPlayerData->seriesPlayerData.back();
        EXPECT_EQ(serie.IsCompleted(), !isLast) << serie.ID;
    }
}

TEST_F(RecordRulesTest, ANewSeasonBeginsOnceAndAClockThatWentBackBringsNoSecondOne) {
    State().Buddies = MakeShare<BuddiesData>();
    CurrentSeasonData& season = Writable<CurrentSeasonData>();
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    // Fills the records with traces of an old season, runs the reset and tells whether all of them
    // are gone. The streak of days begins again at 1, not at 0.
    const auto play = [&](std::int32_t lastPlayed) {
        season.LastPlayedSeasonNumber = lastPlayed;
        season.RacePlayed = 4;
        Writable<PlayerData>().DaysStreak = 9;
        season.BoughtShopElements.Set(1, 1);
        Edit<SeasonRacePassPlayerData>()->SetRewardClaimed(0, false);
        const Task<> reset = CurrentSeasonData::ResetDataIfNeeded();
        // The reset is a task that goes on with the frames, so they must be run until it is done.
        while (!reset.IsDone())
            Frame();
        EXPECT_EQ(season.LastPlayedSeasonNumber, current);
        return season.RacePlayed == 0 && State().Player->DaysStreak == 1 &&
               season.BoughtShopElements.IsEmpty() &&
               !State().SeasonRacePassPlayerData->IsRewardClaimed(0, false);
    };
    EXPECT_TRUE(play(current - 1));
    EXPECT_FALSE(play(current));
    EXPECT_FALSE(play(current + 1));  // the clock has gone back
    // The highest season seen is remembered when the clock goes back, although the last played one
    // is set to the current.
    EXPECT_EQ(season.LatestSeasonNumber, current + 1);
    // With the current season marked as seen already, the first try begins nothing. The same call
    // right after it does, so the mark holds off one beginning only.
    season.LatestSeasonNumber = current;
    EXPECT_FALSE(play(current - 1));  // it returns to where it was
    EXPECT_TRUE(play(current - 1));
    EXPECT_EQ(season.GetSeasonResultData(), nullptr);  // offline there is no board
}

TEST_F(RecordRulesTest, ALeagueMovesByOneAndStopsAtItsEnds) {
    using enum League::LeagueLeaderboardTier;
    LeagueGameStateData& league = Writable<LeagueGameStateData>();
    struct Case {
        int From;
        League::LeagueLeaderboardTier Tier;
        int To;
    };
    // Sets the league directly before each case, so the cases don't depend on one another.
    const auto check = [&](std::initializer_list<Case> cases) {
        for (const Case& c : cases) {
            league.CurrentPlayerLeagueID = static_cast<std::uint16_t>(c.From);
            league.UpdateLeagueID(c.Tier);
            EXPECT_EQ(league.CurrentPlayerLeagueID, c.To) << c.From;
        }
    };
    check({{0, BOTTOM, 0}, {0, UP, 1}, {3, MIDDLE, 3}, {3, BOTTOM, 2}, {5, UP, 5}});
    // One in the middle and the highest are taken out.
    TextResources::Replace({{"LEAGUES", R"([{"ID":0},{"ID":1},{"ID":2},{"ID":4}])"}});
    // The database keeps what it has read, so it must be reset after each change of the table,
    // also after the real one is put back.
    League::LeagueDatabase::Reset();
    // A player in the missing league 3 counts as one in 2 when he stays, and moves up to 4. From
    // 5, above the highest, he lands in 4.
    check({{3, MIDDLE, 2}, {3, UP, 4}, {2, UP, 4}, {4, BOTTOM, 2}, {5, MIDDLE, 4}});
    TextResources::Replace({});
    League::LeagueDatabase::Reset();
    // 3 * 65536 + 1234 = 197842: the points are packed as hundredths below the first number, so
    // unpacking gives 12.34 and the last digit is lost.
    EXPECT_EQ(League::LeagueLeaderboardHelper::PackScore(3, 12.345f), 197842);
    EXPECT_FLOAT_EQ(League::LeagueLeaderboardHelper::UnpackScore(197842).AvgPoints, 12.34f);
}

TEST_F(RecordRulesTest, ALeagueThatWasTakenOutIsPassedOver) {
    using enum League::LeagueLeaderboardTier;
    TextResources::Replace({{"LEAGUES", R"([{"ID":0},{"ID":1},{"ID":4},{"ID":5}])"}});
    League::LeagueDatabase::Reset();
    LeagueGameStateData& league = Writable<LeagueGameStateData>();
    // Leagues 2 and 3 are missing, so 3 is shown as 1, the next lower one there is. Moves count
    // from the league shown: down from 1 leads to 0, up to 4.
    constexpr struct {
        int From;
        int Shown;
        League::LeagueLeaderboardTier Tier;
        int To;
    } Cases[] = {{3, 1, MIDDLE, 1}, {3, 1, UP, 4},     {3, 1, BOTTOM, 0},
                 {4, 4, BOTTOM, 1}, {5, 5, MIDDLE, 5}, {7, 5, MIDDLE, 5}};
    for (const auto& c : Cases) {
        league.CurrentPlayerLeagueID = static_cast<std::uint16_t>(c.From);
        EXPECT_EQ(league.GetLeagueData()->ID, c.Shown);
        league.UpdateLeagueID(c.Tier);
        EXPECT_EQ(league.CurrentPlayerLeagueID, c.To);
    }
    TextResources::Replace({});
    League::LeagueDatabase::Reset();
}

TEST_F(RecordRulesTest, ANewPlayersBoardIsSplitWhenAllAre) {
    for (const bool isSplit : {true, false}) {
        TextResources::Replace(
            {{"LEAGUES_PARAMS", isSplit ? R"({"ActiveSeparation":true})" : "{}"}});
        const auto league = LeagueGameStateData::CreateDefaultLeagueGameStateData();
        // Both sides are truth values, so unequal means: the board's name is filled exactly when
        // the boards are split.
        EXPECT_NE(league->CurrentPlayerSerieLeague.empty(), isSplit);
    }
    TextResources::Replace({});
}

TEST_F(RecordRulesTest, ASnapshotShowsTheCollectionAsItWas) {
    const Inventory& inventory = *State().Inventory;
    // Changes the live collection in place, which would alter the snapshot too if that shared its
    // items.
    InventoryData& cards = Writable(*inventory.Data);
    cards.Items.push_back({.ID = InventoryUtils::GetInventoryItemID(5, DataType::PILOT)});
    inventory.CreateSnapshot("before");
    cards.Items[0].Level = 3;
    EXPECT_EQ(inventory.GetInventoryData("before")->Items[0].Level, 1u);
    EXPECT_EQ(inventory.GetInventoryData()->Items[0].Level, 3u);
    // The level is 3 by now. Were the snapshot overwritten, restoring would bring back 3 and not
    // 1.
    inventory.CreateSnapshot("before");  // keeps the first one
    EXPECT_TRUE(Inventory::RestoreFromSnapshot("before"));
    // Read through the inventory again, not through the earlier reference, as restoring may have
    // put other data in its place.
    EXPECT_EQ(inventory.Data->Items[0].Level, 1u);
    inventory.ClearSnapshot("before");
    EXPECT_FALSE(Inventory::RestoreFromSnapshot("before"));
    EXPECT_EQ(TakeProblems().size(), 2u);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
