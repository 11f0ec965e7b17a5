#include "game/records/CurrentSeasonData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/core/events/EventBus.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/records/social/BuddiesData.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::GameStateSystem {

CurrentSeasonData::CurrentSeasonData() : IGameStateData(Keys::GAME_STATE_SEASON) {}

Engine::Share<CurrentSeasonData> CurrentSeasonData::CreateNewSeasonData() {
    const auto season = Engine::MakeShare<CurrentSeasonData>();
    season->LastPlayedSeasonNumber = Season::SeasonUtils::GetSeasonNumber();
    season->HasHardResetShop = true;
    return season;
}

void CurrentSeasonData::AddSeasonRaceResult(bool isPlayerWinner, std::uint32_t racePoints) const {
    Change(*this, [&](auto& self) {
        ++self.RacePlayed;
        self.TotalSeasonRacePointsEarned += racePoints;
        if (isPlayerWinner) ++self.RaceVictories;
    });
}

void CurrentSeasonData::AddSeasonPoint(std::uint64_t points) const {
    Change(*this, [&](auto& self) { self.TotalSeasonPointsEarned += points; });
}

float CurrentSeasonData::GetAverageSeasonRacePoints() const {
    constexpr std::uint16_t FirstWithOwnCount = 3;  // earlier seasons counted on the race pass
    constexpr float Most = 45;
    if (RacePlayed == 0) return 0;
    const std::uint64_t total = Season::SeasonUtils::GetCurrentSeasonID() < FirstWithOwnCount
                                    ? Record<SeasonRacePassPlayerData>().GetTotalRacePoints()
                                    : TotalSeasonRacePointsEarned;
    return std::min(static_cast<float>(total) / static_cast<float>(RacePlayed), Most);
}

void CurrentSeasonData::KeepFinalDaysStreak(std::int32_t daysStreak) const {
    if (IsResetDue() && !FinalDaysStreak)
        Change(*this, [&](auto& self) { self.FinalDaysStreak = daysStreak; });
}

bool CurrentSeasonData::IsResetDue() const {
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    return current > LastPlayedSeasonNumber && current != LatestSeasonNumber;
}

Engine::Task<> CurrentSeasonData::ResetDataIfNeeded() const {
    if (!IsResetDue()) {
        SetLastPlayedSeasonToCurrent();
        return {};
    }
    if (_seasonReset.IsDone()) _seasonReset = OnReset();
    return _seasonReset;
}

void CurrentSeasonData::SetLastPlayedSeasonToCurrent() const {
    const std::int32_t current = Season::SeasonUtils::GetSeasonNumber();
    if (current == LastPlayedSeasonNumber) return;
    Change(*this, [&](auto& self) {
        // When the clock returns from an earlier season, this one simply goes on.
        if (current < LastPlayedSeasonNumber)
            self.LatestSeasonNumber =
                std::max(LatestSeasonNumber.value_or(0), LastPlayedSeasonNumber);
        else
            self.LatestSeasonNumber.reset();
        self.LastPlayedSeasonNumber = current;
    });
}

Engine::Task<> CurrentSeasonData::OnReset() const {
    const GameState state = GameState::Current();  // holds the records through the waits
    const std::uint16_t league = state.LeagueGameStateData->CurrentPlayerLeagueID;
    // First what may fail: a reset that is repeated must not move the player twice.
    co_await state.Buddies->ResetProgression();
    const auto previous = co_await League::LeagueLeaderboardHelper::UpdateLeagueDataAfterReset();

    Change(*this, [&](auto& self) {
        // The first new day may have begun another row already.
        const auto finalStreak = std::exchange(self.FinalDaysStreak, std::nullopt);
        const SeasonRacePassPlayerData& pass = *state.SeasonRacePassPlayerData;
        if (previous)
            self.SeasonResults.push_back(
                {.PreviousSeasonNumber = LastPlayedSeasonNumber,
                 .UnspentSeasonCurrency = state.CurrencyData->ResetSeasonCurrency(),
                 .EarnedSeasonCurrency = TotalSeasonPointsEarned,
                 .DailyStreak = finalStreak.value_or(state.Player->DaysStreak),
                 .TotalRacePlayed = RacePlayed,
                 .TotalRaceVictories = RaceVictories,
                 .RacePassTierReached = pass.GetLevel(),
                 .RacePassBonusBank = pass.GetBonusLevel(),
                 .PreviousSeasonTier = previous->PreviousTier,
                 .PreviousLeagueID = league,
                 .PreviousSeasonRank = previous->PreviousRank,
                 .NextLeagueID = state.LeagueGameStateData->CurrentPlayerLeagueID,
                 .UnclaimedWheelTokens = pass.CountTokensToClaim()});
        self.RacePlayed = 0;
        self.RaceVictories = 0;
        self.TotalSeasonPointsEarned = 0;
        self.TotalSeasonRacePointsEarned = 0;
        self.BoughtShopElements.Clear();
        const auto season = Season::SeasonsDatabase::GetInstance()->GetCurrentSeason();
        pass.ResetForSeason(season ? season->ID : 0);
        state.ChallengesGameStateData->UpdateChallengesDataAfterReset(
            Challenges::ChallengeType::Season);
        finalStreak ? state.Player->ReportDaysStreak() : state.Player->ResetAfterSeasonStart();
        SetLastPlayedSeasonToCurrent();
    });
    EventBus<OnSeasonStartEvent>::Raise({.Data = state.SeasonData});
}

void CurrentSeasonData::BoughtShopElement(std::uint16_t shopElementID) const {
    Change(*this, [&](auto& self) { ++self.BoughtShopElements[shopElementID]; });
}

void CurrentSeasonData::ClaimSeasonResult() const {
    if (SeasonResults.empty()) return;
    Change(*this, [](auto& self) { self.SeasonResults.erase(self.SeasonResults.begin()); });
}

std::string CurrentSeasonData::ToString() const {
    return fmt::format(
        "CurrentSeasonData: RacePlayed={}, RaceVictories={}, LastPlayedSeasonNumber={}, "
        "TotalSeasonPointsEarned={}",
        RacePlayed, RaceVictories, LastPlayedSeasonNumber, TotalSeasonPointsEarned);
}

}  // namespace Orvane::GameStateSystem
