/*
 * Checks the made-up players who fill matches and leaderboards. CrowdFactory makes their records,
 * and CrowdProgress works out their results from a player's note and a moment in time, so the
 * tests can ask about the same player at several dates and compare the answers. Other tests turn
 * those records into match participants, measure how many of them stand near a given trophy count,
 * and put them on the backend's boards.
 */
#include <map>
#include <set>

#include "engine/base/TaskLoop.h"
#include "engine/cloud/local/LocalBackend.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/Boards.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/crowd/CrowdProgress.h"
#include "game/competition/matchmaking/FoundOpponent.h"
#include "game/competition/matchmaking/LineUpCheck.h"
#include "game/competition/matchmaking/MatchSearch.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/constants/K.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Crowd {
namespace {

using Engine::DateTime;
using Engine::Cloud::FoundPlayer;

class CrowdTest : public PlayerTest {
protected:
    CrowdTest() {
        BalancingData::LoadRemoteData();
        // PlayerTest registers no asset loading service, so one is put in place before the team
        // images are initialised.
        Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
        Wait(TeamImageDatabase::InitializeAsync());
    }
    template <class T>
    static T Wait(Engine::Task<T> task) {
        // Runs the main task loop until the task is done and hands back its result, so tests can
        // call asynchronous code in plain order.
        return Engine::TaskLoop::Main().RunUntilDone(std::move(task));
    }
};

TEST_F(CrowdTest, PlayersAreLikeRealOnes) {
    std::set<std::string> names;
    std::set<std::string> firstRiders;
    for (const Engine::Cloud::CrowdPlayer& player : CrowdFactory::Make()) {
        // Only the public records are copied over, so the participant is built from what a search
        // for opponents would find.
        FoundPlayer found{.PlayerId = player.PlayerId};
        for (const auto& [key, json] : player.Public)
            found.Items.Set(key, Engine::Cloud::Item(json));
        EXPECT_EQ(found.Items.Size(), 8);
        const auto participant =
            Matchmaking::CreateParticipantFromEntity(found, Parties::ParticipantType::OPPONENT);
        const std::string& name = participant->Data->Name;
        SCOPED_TRACE(name);
        // The insertion fails on a repeated name, so no two players may share one.
        EXPECT_TRUE(names.insert(name).second);
        // Letters outside ASCII take more than one byte and use up the limit faster.
        EXPECT_LE(name.size(), 48);  // as bytes
        // Fails for a name made only of asterisks and for an empty one too.
        EXPECT_NE(name.find_first_not_of('*'), std::string::npos);

        GameStateSystem::SeriesPlayerData series =
            Engine::FromJson<GameStateSystem::SeriesPlayerData>(
                found.Items.Find("GAME_STATE_SERIES")->Json());
        EXPECT_EQ(participant->Trophies, series.GetTotalTrophies());
        const auto serie = series.GetMostAdvancedSerieData();
        const auto& recommended = serie->RecommendedTeamScoreRange;
        // The team may be up to 15 percent outside the range recommended for its series: a range
        // of 100 to 200 would allow 85 to 230.
        EXPECT_GE(participant->Team.GetScore(), 0.85 * recommended.Min);
        EXPECT_LE(participant->Team.GetScore(), 1.15 * recommended.Max);
        // The check had nothing to mend.
        const auto teams =
            Teams::AllTeamsData::FromJson(found.Items.Find("GAME_STATE_TEAM")->Json());
        // Compared as JSON, so a change to any saved field of the line-up would show.
        EXPECT_EQ(Engine::ToJson(participant->Team.TeamConfig),
                  Engine::ToJson(teams->teamConfigs.front()));
        // From here on only players in series 1 count. The set drops repeats, so the check after
        // the loop asks for eight different riders among them.
        if (serie->ID != 1) continue;
        firstRiders.insert(participant->Team.PilotA->Data->AssetAddress);
        firstRiders.insert(participant->Team.PilotB->Data->AssetAddress);
    }
    EXPECT_EQ(firstRiders.size(), 8);
}

TEST_F(CrowdTest, AMatchFindsTwentyWhereverThePlayerStands) {
    const std::vector<int> trophies = CrowdFactory::SpreadTrophies(600);
    ASSERT_EQ(trophies.size(), 600);
    GameStateSystem::SeriesPlayerData series;
    // Tries each trophy count from none up to the highest in the crowd. This takes the last entry
    // for the highest, so the spread has to be in ascending order.
    for (int own = 0; own <= trophies.back(); ++own) {
        std::shared_ptr<SerieData> reached;
        // Keeps the last series whose threshold is met. The table must therefore be ordered by
        // threshold and begin with one reachable at 0 trophies, or the search below would have no
        // series to use.
        for (const auto& serie : SerieDatabase::GetInstance()->Items())
            if (own >= static_cast<int>(serie->TrophyToUnlock)) reached = serie;
        const Matchmaking::MatchSearch search(*reached, own, 0, BalancingData::Get());
        const auto close = std::ranges::count_if(trophies, [&](int other) {
            return other >= search.Close.Min && other <= search.Close.Max;
        });
        ASSERT_GE(close, 20) << own << " trophies";
    }
}

TEST_F(CrowdTest, ScoresFollowTheSeasonAndTheLeague) {
    // The last moment of the first season. Exactly 14 days after the start would already belong to
    // the second one.
    const DateTime end =
        K::FIRST_SEASON_START_DATE + Engine::TimeSpan::FromDays(14) - Engine::TimeSpan(1);
    // League IDs start at 0, so their number is the highest ID plus one.
    const int leagues = League::LeagueDatabase::GetInstance()->GetMaxLeagueID() + 1;
    std::map<int, std::vector<std::uint32_t>> wins;  // of each league, at the season's end
    for (int league = 0; league < leagues; ++league) {
        for (int seat = 0; seat < 60; ++seat) {
            const PlayerNote player{.Number = seat,
                                    .Players = 600,
                                    .League = league,
                                    .Leagues = leagues,
                                    .Seat = seat,
                                    .Seats = 60,
                                    .Seasons = 1};
            const auto results = CrowdProgress::OfSeason(player, end);
            wins[league].push_back(results.Wins);
            EXPECT_EQ(CrowdProgress::OfSeason(player, K::FIRST_SEASON_START_DATE).Wins, 0);
            // Five days into the second season the total must be the whole first season plus what
            // the second has brought so far.
            const DateTime later = end + Engine::TimeSpan::FromDays(5);
            EXPECT_EQ(CrowdProgress::OfAllSeasons(player, later).Wins,
                      results.Wins + CrowdProgress::OfSeason(player, later).Wins);
        }
        // Most wins first, so index 14 below is fifteenth place and index 44 is forty-fifth, a
        // quarter and three quarters of the way down a league of 60.
        std::ranges::sort(wins[league], std::greater<>());
    }
    EXPECT_NEAR(wins[0][14], 20, 1);
    EXPECT_NEAR(wins[0][44], 5, 1);
    EXPECT_NEAR(wins[leagues - 2][14], 60, 1);
    EXPECT_NEAR(wins[leagues - 2][44], 35, 1);
    // A tenth of the 60 players in league 0 win nothing all season.
    EXPECT_EQ(std::ranges::count(wins[0], 0u), 6);
}

TEST_F(CrowdTest, AWeekendsBoardFillsFromItsFirstDayOn) {
    const DateTime opens = K::FIRST_SEASON_START_DATE;
    // Counts who has a score at the given time after opening. Score returns an empty optional for
    // a player who hasn't ridden by then.
    const auto riddenAfter = [&](double days) {
        const BoardNote board{.Weekend = 1,
                              .Opens = opens.Ticks(),
                              .Closes = (opens + Engine::TimeSpan::FromDays(3)).Ticks()};
        int ridden = 0;
        for (int number = 0; number < 600; ++number)
            ridden += CrowdProgress::Score(board, {.Number = number, .Players = 600, .Seats = 60},
                                           opens + Engine::TimeSpan::FromDays(days))
                          .has_value();
        return ridden;
    };
    EXPECT_EQ(riddenAfter(-0.1), 0);
    // Half a day in, 25 to 55 riders are accepted; at closing time the number must be exactly 80.
    EXPECT_NEAR(riddenAfter(0.5), 40, 15);
    EXPECT_EQ(riddenAfter(3), 80);
}

TEST_F(CrowdTest, ASpoiltRecordStaysWhatItIs) {
    const Engine::Cloud::CrowdPlayer player = CrowdFactory::Make({.Players = 1}).front();
    const auto present = [&](const std::string& json) {
        return Engine::Cloud::CrowdRules::Current().Value("GAME_STATE_STATS", json, player.Note,
                                                          DateTime::UtcNow());
    };
    // Whoever asks for all of a player's records still gets the others.
    for (const char* spoilt : {"{", "[1,2", R"({"SprintsDuelWins":3}xxx)"})
        EXPECT_EQ(present(spoilt), spoilt);
    // An empty object can be read, so it does get the player's progress written into it.
    EXPECT_NE(present("{}"), "{}");
}

TEST_F(CrowdTest, ANewSeasonTakesNothingFromAnybody) {
    // Takes a number of seasons with a fraction: 2.9 means nine tenths of the way through the
    // third.
    const auto winsAfter = [](const PlayerNote& player, double seasons) {
        const Engine::TimeSpan passed =
            Engine::TimeSpan::FromDays(seasons * K::SEASON_DURATION_DAYS);
        return CrowdProgress::OfAllSeasons(player, K::FIRST_SEASON_START_DATE + passed).Wins;
    };
    // The notes differ in which of the two fields they carry and in their values; the total must
    // not fall for any of them.
    for (const char* const note :
         {R"({"Seasons":2})", R"({"Since":13,"Seasons":2})", R"({"Since":14})"}) {
        SCOPED_TRACE(note);
        const auto player = Engine::FromJson<PlayerNote>(note);
        std::uint32_t before = winsAfter(player, FirstNoted + 0.9);
        for (int season = FirstNoted + 1; season < FirstNoted + 5; ++season) {
            const std::uint32_t wins = winsAfter(player, season + 0.9);
            // Compares with the season before and stores the new total for the next round in one
            // step.
            EXPECT_GE(wins, std::exchange(before, wins));
        }
    }
}

TEST_F(CrowdTest, AStoreGetsThemOnce) {
    Wait(Engine::Cloud::Backend::Current().Accounts->SignInAnonymously());
    Wait(Boards::SetUp());
    // The second call must add nobody, or the totals below would be too high.
    Wait(Boards::SetUp());
    auto& boards = *Engine::Cloud::Backend::Current().Leaderboards;
    Wait(boards.AddScore("LEAGUE_0", 0, "{}"));
    Wait(boards.AddScore("GLOBAL", 0, "{}"));
    // 60 made-up players and the one who has just signed in; the global board has 600 and the same
    // one.
    EXPECT_EQ(Wait(boards.Scores("LEAGUE_0")).Total, 61);
    EXPECT_EQ(Wait(boards.Scores("GLOBAL")).Total, 601);
}

}  // namespace
}  // namespace Orvane::Crowd
