#include "game/race/parties/BookDuel.h"

#include "game/core/service/ServiceLocator.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/economy/IChallengesService.h"

namespace Orvane::Parties {

using GameStateSystem::GameState;
using Service::ServiceLocator;

namespace {

constexpr std::uint32_t DuelsBeforeRating = 3;

void BookChallenges(bool isWon) {
    using namespace Challenges;
    const auto challenges = ServiceLocator::Current().Get<IChallengesService>();
    if (!challenges) return;
    const ChallengeTarget race{.Objective = ChallengeObjective::Race};
    challenges->RegisterAction(ChallengeAction::Play, race, 1, ChallengeProgressionType::INCREMENT);
    if (isWon)
        challenges->RegisterAction(ChallengeAction::Win, race, 1,
                                   ChallengeProgressionType::INCREMENT);
    else
        challenges->RegisterFailure(ChallengeAction::Win, race, 0);
}

void BookInSerie(const GameState& state, const SerieData& serie, DuelOutcome& outcome) {
    outcome.PassPoints = SeasonRacePassPlayerData::AddRacePoints(outcome.RacePoints);
    if (outcome.IsWon) {
        outcome.Trophies =
            Edit<SeriesPlayerData>()->AddSerieTrophies(serie.ID, serie.WinTrophy, true);
        Edit<BuddiesData>()->AddPersonalWin();
    }
    BookChallenges(outcome.IsWon);
    Edit<CurrentSeasonData>()->AddSeasonRaceResult(outcome.IsWon, outcome.RacePoints);
}

// Only a player who has just won is in the mood for it.
void AskForRating(const GameState& state, const SerieParty& party) {
    const LocalSave::LocalData& settings = *state.LocalData;
    if (party.Kind().IsTaught || settings.HasBeenAskedFirstRating) return;
    if (state.Stats->SprintsDuelPlayed < DuelsBeforeRating) return;
    Edit(settings)->AskForRating();
}

}  // namespace

const DuelOutcome& BookDuel(SerieParty& party) {
    if (party.Outcome) return *party.Outcome;
    const GameState& state = GameState::Current();
    const SerieData& serie = *party.Serie;
    const GameStateSystem::SeriesPlayerData& series = *state.SeriesPlayerData;
    const Race::TeamResult* const result = party.RaceResults->PlayerTeamResult();
    DuelOutcome& outcome = party.Outcome.emplace(DuelOutcome{
        .IsWon = party.RaceResults->IsPlayerWinner(),
        .RacePoints = result ? static_cast<std::uint32_t>(result->TotalScore()) : 0,
    });

    // The trophies that were taken in advance may have locked the series, so they are back while it
    // is asked whether the duel counts. A lost duel takes the same ones again, and keeps them.
    const int takenInAdvance = party.TrophiesTakenInAdvance;
    party.GiveBackLossInAdvance();
    const SeriePlayerData* const progress = series.GetSeriePlayerDataBySerieID(serie.ID);
    if (progress) Edit(series)->LastPlayedSerieID = serie.ID;  // that of a tester's duel is no rung
    outcome.CountsForSerie =
        party.IsPlayingOnMostAdvancedSerie() && progress && !progress->IsCompleted();
    if (!outcome.IsWon && takenInAdvance != 0) {
        Edit(series)->GiveBackSerieTrophies(serie.ID, -takenInAdvance);
        outcome.Trophies = -takenInAdvance;
    }

    if (outcome.CountsForSerie) BookInSerie(state, serie, outcome);
    Edit<StatsData>()->RegisterSprintsDuel(outcome.IsWon);
    if (outcome.IsWon) {
        outcome.Prize = party.GetPrice();  // with the boosts for coins
        Edit<CurrencyData>()->Add(CurrencyType::SOFT, outcome.Prize);
        DailyData::IncrementRaceWins();
        AskForRating(state, party);
    }
    if (outcome.CountsForSerie) party.Report("DuelResults");
    // While a season's end still waits for the network, the league's board may be that of the last
    // one.
    if (!state.SeasonData->IsResetDue())
        League::LeagueLeaderboardHelper::AddPlayerScore().Forget("the league's score of a duel");
    return outcome;
}

}  // namespace Orvane::Parties
