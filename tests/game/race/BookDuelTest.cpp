/*
 * Checks what a finished duel books into the player's state: trophies, money, statistics, season,
 * buddies and challenges. Race sets up a party with a player and a rival, starts it and enters the
 * results; the tests then book it through BookDuel or SaveResults, twice, to show that the second
 * time adds nothing. The last test books nothing and checks that a circuit's effect on riders ends
 * when the party is disposed of.
 */
#include "game/race/parties/BookDuel.h"

#include <gmock/gmock.h>

#include "game/cards/PlayerTest.h"
#include "game/economy/ChallengesService.h"
#include "game/race/results/SerieRaceResults.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/onboarding/OnboardingKeys.h"
#include "game/records/stats/GlobalStatsService.h"
#include "game/records/teams/TeamFactory.h"
#include "game/services/analytics/OfflineAnalyticsService.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Parties {
namespace {

class BookDuelTest : public PlayerTest {
protected:
    BookDuelTest() {
        Service::ServiceLocator& services = Service::ServiceLocator::Current();
        // The locator is shared, so an earlier test's services may still be in it and are replaced
        // here.
        services.RegisterOrReplace<StatsSystem::IStatsService>(
            Engine::MakeShare<StatsSystem::GlobalStatsService>());
        services.RegisterOrReplace<IAnalyticsService>(Engine::MakeShare<OfflineAnalyticsService>());
        services.RegisterOrReplace<Challenges::IChallengesService>(
            Engine::MakeShare<Challenges::ChallengesService>());
        State().Buddies = Engine::MakeShare<BuddiesData>();
        // Marks the onboarding as completed in the save itself, so the duels are those of a player
        // who is past it.
        Edit(*services.Get<LocalSave::ISaveLoadService>()->Load())
            ->AddOnboardingStep(std::string(OnboardingKeys::ONBOARDING_COMPLETED));
        TakeProblems();  // there was no file of settings yet
    }

    /// The player's riders come in first and third, or second and fourth.
    static Engine::Share<SerieParty> Race(std::uint16_t serieID, bool isWon) {
        const auto party =
            Engine::MakeShare<SerieParty>(SerieDatabase::GetInstance()->GetDataByID(serieID),
                                          TrackDatabase::GetInstance()->GetDataByID(1));
        const auto player = std::make_shared<Participant>();
        const auto rival = std::make_shared<Participant>();
        player->Type = ParticipantType::PLAYER;
        rival->Type = ParticipantType::RIVAL;
        // The participants have to be in place before the start, and the results are entered only
        // after it.
        party->Begin();
        party->SetParticipants({player, rival});
        party->StartRace();
        for (const auto& team : {player, rival}) {
            // True for the player in a won duel and for the rival in a lost one: there the rival
            // gives false == false. The team ahead scores 25 + 16 = 41 points, the other 20 + 13 =
            // 33.
            const bool isAhead = (team == player) == isWon;
            party->RaceResults->AddTeamResult(
                {.Participant = team,
                 .PilotAResult = {.Position = isAhead ? 1 : 2, .Score = isAhead ? 25 : 20},
                 .PilotBResult = {.Position = isAhead ? 3 : 4, .Score = isAhead ? 16 : 13}});
        }
        return party;
    }
};

TEST_F(BookDuelTest, ADuelBringsWhatItsSerieGives) {
    struct Case {
        const char* Name;
        std::uint16_t Serie;
        std::int32_t First, Second;  // trophies in the first two series before the duel
        bool IsWon;
        std::int32_t FirstAfter, SecondAfter;
        bool Counts;
    };
    // A lost duel costs 4 trophies in the first series and 6 in the second, which opens at 100.
    constexpr Case Cases[] = {
        {"won", 1, 40, 0, true, 60, 0, true},
        {"lost", 1, 40, 0, false, 36, 0, true},
        {"won with fewer trophies than a loss costs", 1, 2, 0, true, 22, 0, true},
        {"won where the loss in advance locked the series", 2, 98, 3, true, 98, 23, true},
        {"lost where that loss locked the series", 2, 98, 3, false, 98, 0, true},
        {"won the last trophies of the series", 1, 90, 0, true, 100, 0, true},
        {"won in a series that is completed", 1, 100, 3, true, 100, 3, false},
        {"won in an earlier series", 1, 97, 10, true, 97, 10, false},
    };
    for (const Case& c : Cases) {
        SCOPED_TRACE(c.Name);
        // All this has to be set before Race, because the party takes the cost of a loss in
        // advance. The daily data and the buddies are left alone and add up over all cases.
        GameStateSystem::SeriesPlayerData& series = Writable<SeriesPlayerData>();
        series.GetSeriePlayerDataBySerieID(1)->Trophy = c.First;
        series.GetSeriePlayerDataBySerieID(2)->Trophy = c.Second;
        series.GetSeriePlayerDataBySerieID(2)->Discovered = true;
        Writable<CurrentSeasonData>() = {};
        Writable<StatsData>() = {};
        Writable<CurrencyData>() = {};

        const Engine::Share<SerieParty> party = Race(c.Serie, c.IsWon);
        const DuelOutcome booked = BookDuel(*party);
        BookDuel(*party);  // books nothing more
        // The duel is settled by now, so this must not return anything; the trophies below would
        // show it.
        party->GiveBackLossInAdvance();

        EXPECT_EQ(booked.CountsForSerie, c.Counts);
        EXPECT_EQ(series.GetSerieTrophiesCount(1), c.FirstAfter);
        EXPECT_EQ(series.GetSerieTrophiesCount(2), c.SecondAfter);
        // Measured from before the race, so the loss taken in advance doesn't show: 40 to 60 is
        // reported as 20.
        EXPECT_EQ(booked.Trophies, c.FirstAfter + c.SecondAfter - c.First - c.Second);
        // The money is paid for a win even where the duel doesn't count for its series.
        EXPECT_EQ(State().CurrencyData->Soft, c.IsWon ? 2 * party->Serie->EntryCost : 0);
        EXPECT_EQ(State().Stats->SprintsDuelPlayed, 1u);
        EXPECT_EQ(State().SeasonData->RacePlayed, c.Counts ? 1u : 0u);
        // The average is over a single race, so it equals the points of the player's two riders.
        EXPECT_EQ(State().SeasonData->GetAverageSeasonRacePoints(),
                  c.Counts ? (c.IsWon ? 41 : 33) : 0);
    }
    // Six of the eight duels are won, and the last two of those don't count for their series. That
    // leaves 4 for the buddies, to which the lost duels add nothing.
    EXPECT_EQ(State().DailyData->RaceWins, 6u);
    EXPECT_EQ(State().Buddies->BuddiesProgression, 4u);  // only duels that count
}

TEST_F(BookDuelTest, ARaceOverASeasonsEndCountsForTheNewOne) {
    const auto party = Race(1, true);
    // Collects the progress of each race challenge with this action, read afresh at each call.
    const auto progress = [this](Challenges::ChallengeAction action) {
        std::vector<std::uint64_t> counted;
        for (const auto& challenge : Challenges::ChallengeSeasonDatabase::GetInstance()->Items())
            if (challenge->Action == action &&
                challenge->Target.Objective == Challenges::ChallengeObjective::Race)
                counted.push_back(State().ChallengesGameStateData->GetChallengeProgress(
                    challenge->ID, challenge->Type));
        return counted;
    };
    Writable<CurrentSeasonData>().RacePlayed = 7;
    // Two weeks take the clock into another season between the race and its booking. The 7 races
    // of the old one must be dropped, so the count is 1 and not 8.
    Engine::Time::Skip(14 * 24 * 3600);
    const Engine::Task<> booking = party->SaveResults();
    // Saving goes on over several frames, so they have to run until the task is done.
    while (!booking.IsDone())
        Frame();
    party->SaveResults().Result();  // books nothing more
    EXPECT_EQ(State().SeasonData->RacePlayed, 1u);
    EXPECT_EQ(State().CurrencyData->Soft, 2 * party->Serie->EntryCost);
    // The check for an empty list is needed because Each also holds when there is nothing to
    // compare.
    for (const auto action :
         {Challenges::ChallengeAction::Complete, Challenges::ChallengeAction::Win})
        EXPECT_THAT(progress(action),
                    testing::AllOf(testing::Not(testing::IsEmpty()), testing::Each(1u)));
}

TEST_F(BookDuelTest, ACircuitsFactorsEndWithItsDuel) {
    const Teams::Team team(Teams::TeamFactory::CreateSpecificTeamConfig(1));
    // Reads each kind of value from the first pilot, so a change in any one of them makes the
    // lists differ.
    const auto stats = [&] {
        std::vector<std::int32_t> values;
        for (const auto type : Engine::EnumValues<StatsSystem::StatsType>())
            values.push_back(team.PilotA->StatsManager.GetStatValue(type));
        return values;
    };
    const std::vector<std::int32_t> before = stats();
    // The team isn't handed to the party, and yet its pilot's values change. The circuit's factors
    // therefore reach riders beyond the party and would last into later races if Dispose didn't
    // take them back.
    const Engine::Share<SerieParty> party = Race(1, true);
    party->Initialize();
    party->Wake();
    EXPECT_NE(stats(), before);
    party->Dispose();
    EXPECT_EQ(stats(), before);
}

}  // namespace
}  // namespace Orvane::Parties
