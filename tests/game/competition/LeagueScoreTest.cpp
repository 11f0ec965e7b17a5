/*
 * Checks how a player's victories reach the league leaderboards and what the end of a season makes
 * of his place there. Everything runs in one process, on a local cloud and a clock that the test
 * sets itself. A test changes the player's records, posts them through the helper, moves the clock
 * on and then reads back the board entry or the last season result. The order matters: a score has
 * to be posted before the clock passes the end of the season in which it should count.
 */
#include <gmock/gmock.h>

#include "engine/base/DataFolder.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/local/LocalBackend.h"
#include "game/cards/PlayerTest.h"
#include "game/core/constants/K.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/PlayerData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/competition/SettleDayAndSeason.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::League {
namespace {

using namespace Engine::Cloud;
namespace Helper = LeagueLeaderboardHelper;

class LeagueScoreTest : public PlayerTest {
protected:
    LeagueScoreTest() {
        // A fixed date puts the tests at the same point of the board periods on whatever day they
        // run.
        Engine::Time::SetUtcTicks(Engine::DateTime(2026, 7, 1).Ticks());
        Service::ServiceLocator::Current().Need<IRemoteDataService>()->IsOffline = false;
        std::vector<BoardRules> boards;
        for (const char* id : {"LEAGUE_0", "LEAGUE_1", "GLOBAL"})
            boards.push_back({.Id = id,
                              .FirstReset = K::FIRST_SEASON_START_DATE,
                              .ResetPeriod = Engine::TimeSpan::FromDays(14)});
        // The periods count from K::FIRST_SEASON_START_DATE and last fourteen days, so skipping
        // fourteen days crosses one reset.
        Wait(LocalBackend::Current().WriteBoardRules(std::move(boards)));
        Wait(Backend::Current().Accounts->SignInAnonymously());
        Writable<PlayerData>().Name = "Ada";
    }
    // Drives the main task loop until the task has ended, which keeps the test bodies sequential.
    // What the task throws comes out of this call, and EXPECT_THROW further down relies on that.
    template <class T>
    static T Wait(Engine::Task<T> task) {
        return Engine::TaskLoop::Main().RunUntilDone(std::move(task));
    }
    static BoardEntry Own(const char* board) {
        return Wait(Backend::Current().Leaderboards->OwnEntry(board));
    }
};

TEST_F(LeagueScoreTest, TheBoardCatchesUpWithThePlayer) {
    Wait(Helper::CatchUp());
    EXPECT_EQ(Own("LEAGUE_0").Score, 0);
    Writable<CurrentSeasonData>().RaceVictories = 2;
    Wait(Helper::CatchUp());
    EXPECT_EQ(Helper::UnpackScore(Own("LEAGUE_0").Score).Wins, 2);
    EXPECT_EQ(Helper::UnpackScore(Own("GLOBAL").Score).Wins, 2);
    // The victories are the same as before, so the new name alone has to be enough for the entry
    // to be written again.
    Writable<PlayerData>().Name = "Bea";
    Wait(Helper::CatchUp());
    EXPECT_THAT(Own("LEAGUE_0").Metadata, testing::HasSubstr("Bea"));
    // What the board has and he has not stays there.
    Writable<CurrentSeasonData>().RaceVictories = 1;
    Wait(Helper::CatchUp());
    EXPECT_EQ(Helper::UnpackScore(Own("LEAGUE_0").Score).Wins, 2);
}

TEST_F(LeagueScoreTest, TheRankInASeasonDecidesOnTheLeagueOfTheNext) {
    State().Buddies = Engine::MakeShare<BuddiesData>();
    const auto home = Engine::DataFolder::Path();
    std::vector<Backend> rivals;
    for (const char* name : {"Bea", "Cem", "Dan"}) {
        // The data folder is the rival's own only while his backend is built. The store path
        // starts from home for all three, so their scores meet the player's on the same board.
        Engine::DataFolder::Set(home / name);
        rivals.push_back(LocalBackend({.Store = home / "Cloud/Store.db"}).Parts());
        Engine::DataFolder::Set(home);
        Wait(rivals.back().Accounts->SignInAnonymously());
    }
    // Ranks count from 0. With 9 wins he is ahead of 2, 4 and 6, so he is rank 0 and goes up to
    // league 1. With 5 only the 6 is ahead, rank 1, and he stays. With 1 all three are ahead, rank
    // 3, and he goes down to league 0.
    const struct {
        std::uint32_t Wins;  // the others have 2, 4 and 6
        int Rank, League, NextLeague;
    } seasons[] = {{9, 0, 0, 1}, {5, 1, 1, 1}, {1, 3, 1, 0}};
    for (const auto& season : seasons) {
        SCOPED_TRACE(season.Wins);
        // Asked for again in each pass, because the season before may have moved the player to
        // another league and the rivals have to post where he does.
        const std::string board = Helper::GetLeaderboardKey();
        for (std::uint32_t i = 0; i < 3; ++i)
            Wait(rivals[i].Leaderboards->AddScore(board, Helper::PackScore(2 * i + 2, 0), "{}"));
        Writable<CurrentSeasonData>().RaceVictories = season.Wins;
        Wait(Helper::AddPlayerScore());
        Engine::Time::Skip(14 * 24 * 3600);
        Wait(CurrentSeasonData::ResetDataIfNeeded());
        const GameStateSystem::SeasonResultData& result = State().SeasonData->SeasonResults.back();
        EXPECT_EQ(result.PreviousSeasonRank, season.Rank);
        EXPECT_EQ(result.PreviousLeagueID, season.League);
        EXPECT_EQ(result.NextLeagueID, season.NextLeague);
        Wait(Helper::AddDefaultPlayerScoreIfNeeded());  // after the one that is under way
    }
}

TEST_F(LeagueScoreTest, ASeasonPaysTheDaysInARowThatItEndedWith) {
    State().Buddies = Engine::MakeShare<BuddiesData>();
    enum Order { DayFirst, SeasonFirst };
    const struct {
        const char* Name;
        int DaysAway;
        Order Order;
    } cases[] = {{"in the menu", 1, DayFirst},
                 {"a start that looks at the board first", 1, SeasonFirst},
                 {"after some weeks", 20, DayFirst}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        Writable<CurrentSeasonData>().RaceVictories = 1;
        Wait(Helper::AddPlayerScore());
        // The last evening of the season.
        Engine::Time::SetUtcTicks(Season::SeasonUtils::GetCurrentSeasonEndDate().Ticks() -
                                  Engine::TimeSpan::TicksPerHour);
        Writable<DailyData>().LastResetCheckTime = Engine::DateTime::UtcNow();
        Writable<PlayerData>().DaysStreak = 12;
        // The clock stood one hour before the end. One day away lands 23 hours into the next
        // season; 20 days land 479 hours after the end, more than another fourteen days.
        Engine::Time::Skip(c.DaysAway * 24 * 3600);
        // Here the season is closed before the day is settled. The result must still hold the 12
        // days, although the streak itself starts again at 1.
        if (c.Order == SeasonFirst) Wait(CurrentSeasonData::ResetDataIfNeeded());
        Wait(GameStateSystem::SettleDayAndSeason());
        EXPECT_EQ(State().SeasonData->SeasonResults.back().DailyStreak, 12);
        EXPECT_EQ(State().Player->DaysStreak, 1);
        Wait(Helper::AddDefaultPlayerScoreIfNeeded());  // after the one that is under way
    }
    // One result for each case: neither closing the season twice nor staying away for 20 days adds
    // another.
    EXPECT_EQ(State().SeasonData->SeasonResults.size(), 3u);
}

TEST_F(LeagueScoreTest, ARefusalKeepsWhatTheBoardHas) {
    auto& calls = LocalBackend::Current().Switches().Of(Call::AddScore);
    // A 409 is the board's refusal of the score and ends without an exception, while a 503 reaches
    // the caller as a Failure.
    calls = {.Failures = 1, .Failure = {.Message = "409 Conflict", .HttpStatus = 409}};
    EXPECT_NO_THROW(Wait(Helper::AddPlayerScore()));
    calls = {.Failures = 1, .Failure = {.Message = "503", .HttpStatus = 503}};
    EXPECT_THROW(Wait(Helper::AddPlayerScore()), Failure);
    EXPECT_EQ(TakeProblems().size(), 2);  // the refusal, and no zone without a score
}

}  // namespace
}  // namespace Orvane::League
