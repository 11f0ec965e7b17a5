/*
 * Counts the duels, points and purchases of the running season and closes it when the season
 * number moves on. ResetDataIfNeeded compares the stored number with the present one and starts
 * OnReset, which first waits for the buddies and the league and then lets BeginSeason clear the
 * counters and store the new number. Until that number is stored the reset stays due, and so a
 * failed one can start again. The results stay in a list until they are claimed.
 */
#include "game/records/CurrentSeasonData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/core/events/EventBus.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/tables/competition/LeagueData.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::GameStateSystem {

CurrentSeasonData::CurrentSeasonData() : IGameStateData(Keys::GAME_STATE_SEASON) {}

Engine::Share<CurrentSeasonData> CurrentSeasonData::CreateNewSeasonData() {
    const auto season = Engine::MakeShare<CurrentSeasonData>();
    // With the default of 0, a new player's first look would already find a season to reset.
    season->LastPlayedSeasonNumber = Season::SeasonUtils::GetSeasonNumber();
    season->HasHardResetShop = true;
    return season;
}

void CurrentSeasonData::AddSeasonRaceResult(bool isPlayerWinner, std::uint32_t racePoints) {
    ++RacePlayed;
    TotalSeasonRacePointsEarned += racePoints;
    if (isPlayerWinner) ++RaceVictories;
}

void CurrentSeasonData::AddSeasonPoint(std::uint64_t points) {
    TotalSeasonPointsEarned += points;
}

// It is 0 before the first duel, which also avoids a division by zero. 120 points in 5 duels give
// 24; 300 in 5 would give 60 and are held at 45.
float CurrentSeasonData::GetAverageSeasonRacePoints() const {
    constexpr float Most = 45;
    if (RacePlayed == 0) return 0;
    const auto total = static_cast<float>(TotalSeasonRacePointsEarned);
    return std::min(total / static_cast<float>(RacePlayed), Most);
}

// Only the first value is kept. On later days before the reset, the row of days is no longer the
// old season's and must not replace it.
void CurrentSeasonData::KeepFinalDaysStreak(std::int32_t daysStreak) {
    const CurrentSeasonData& season = Record<CurrentSeasonData>();
    if (season.IsResetDue() && !season.FinalDaysStreak)
        Edit<CurrentSeasonData>()->FinalDaysStreak = daysStreak;
}

// An empty LatestSeasonNumber differs from every number. If the clock fell from season 12 to 11,
// it holds 12: the return to 12 is then no new season, while 13 is one.
bool CurrentSeasonData::IsResetDue() const {
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    return current > LastPlayedSeasonNumber && current != LatestSeasonNumber;
}

Engine::Task<> CurrentSeasonData::ResetDataIfNeeded() {
    const CurrentSeasonData& season = Record<CurrentSeasonData>();
    if (season.IsResetDue()) {
        if (season._seasonReset.IsDone()) season._seasonReset = OnReset();
        return season._seasonReset;
    }
    // No reset is due, yet the number differs: the clock has gone back, or has returned to the
    // season that it left.
    if (season.LastPlayedSeasonNumber != Season::SeasonUtils::GetSeasonNumber())
        Edit<CurrentSeasonData>()->SetLastPlayedSeasonToCurrent();
    return {};
}

// When the clock falls from 12 to 11 and then to 10, the first step notes 12 and the second keeps
// it, as the larger number wins.
void CurrentSeasonData::SetLastPlayedSeasonToCurrent() {
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    // When the clock returns from an earlier season, this one simply goes on.
    if (current < LastPlayedSeasonNumber)
        LatestSeasonNumber = std::max(LatestSeasonNumber.value_or(0), LastPlayedSeasonNumber);
    else
        LatestSeasonNumber.reset();
    LastPlayedSeasonNumber = current;
}

Engine::Task<> CurrentSeasonData::OnReset() {
    // Through the waits. Should the records be loaded anew meanwhile, they have a reset of their
    // own, and this one must not count for them.
    const GameState state = GameState::Current();
    // Read before the waits, as the league update below can move the player to another one.
    const std::uint16_t league = state.LeagueGameStateData->GetLeagueData()->ID;
    // First what may fail: a reset that is repeated must not move the player twice.
    co_await BuddiesData::ResetProgression();
    const auto previous = co_await League::LeagueLeaderboardHelper::UpdateLeagueDataAfterReset();
    Edit(*state.SeasonData)->BeginSeason(state, league, previous ? &*previous : nullptr);
    EventBus<OnSeasonStartEvent>::Raise({.Data = state.SeasonData});
}

void CurrentSeasonData::BeginSeason(const GameState& state, std::uint16_t leagueBefore,
                                    const League::PreviousLeagueData* previous) {
    // The first new day may have begun another row already.
    const auto finalStreak = std::exchange(FinalDaysStreak, std::nullopt);
    const SeasonRacePassPlayerData& pass = *state.SeasonRacePassPlayerData;
    // The result has to come before the lines below, which clear the counters and reset the pass
    // that it reads. Without league data of the last season there is none.
    if (previous)
        SeasonResults.push_back(
            {.PreviousSeasonNumber = LastPlayedSeasonNumber,
             .UnspentSeasonCurrency = Edit(*state.CurrencyData)->ResetSeasonCurrency(),
             .EarnedSeasonCurrency = TotalSeasonPointsEarned,
             .DailyStreak = finalStreak.value_or(state.Player->DaysStreak),
             .TotalRacePlayed = RacePlayed,
             .TotalRaceVictories = RaceVictories,
             .RacePassTierReached = pass.GetLevel(),
             .RacePassBonusBank = pass.GetBonusLevel(),
             .PreviousSeasonTier = previous->PreviousTier,
             .PreviousLeagueID = leagueBefore,
             .PreviousSeasonRank = previous->PreviousRank,
             .NextLeagueID = state.LeagueGameStateData->CurrentPlayerLeagueID,
             .UnclaimedWheelTokens = pass.CountTokensToClaim()});
    RacePlayed = 0;
    RaceVictories = 0;
    TotalSeasonPointsEarned = 0;
    TotalSeasonRacePointsEarned = 0;
    BoughtShopElements.Clear();
    const auto season = Season::SeasonsDatabase::GetInstance()->GetCurrentSeason();
    Edit(pass)->ResetForSeason(season ? season->ID : 0);
    Edit(*state.ChallengesGameStateData)
        ->UpdateChallengesDataAfterReset(Challenges::ChallengeType::Season);
    // A kept streak means that a new day has already changed the player's row, so the present one
    // is left to go on. Otherwise it is still the old season's and is reset.
    if (finalStreak) {
        state.Player->ReportDaysStreak();
    } else {
        Edit(*state.Player)->ResetAfterSeasonStart();
    }
    // This comes late because the result above still names the old season by the stored number.
    SetLastPlayedSeasonToCurrent();
}

void CurrentSeasonData::BoughtShopElement(std::uint16_t shopElementID) {
    ++BoughtShopElements[shopElementID];
}

// The position is worked out from the address, so the result must be an element of this very list
// and not a copy; the oldest one gives 0. After the erase the reference is no longer valid.
void CurrentSeasonData::ClaimSeasonResult(const SeasonResultData& result) {
    SeasonResults.erase(SeasonResults.begin() + (&result - SeasonResults.data()));
}

std::string CurrentSeasonData::ToString() const {
    return fmt::format(
        "CurrentSeasonData: RacePlayed={}, RaceVictories={}, LastPlayedSeasonNumber={}, "
        "TotalSeasonPointsEarned={}",
        RacePlayed, RaceVictories, LastPlayedSeasonNumber, TotalSeasonPointsEarned);
}

}  // namespace Orvane::GameStateSystem
