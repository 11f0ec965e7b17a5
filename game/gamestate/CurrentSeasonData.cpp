/*
 * Counts what the player does in a season: races, victories, points, shop purchases and results
 * still to be claimed. The methods that change a loaded record end with SetDirty, which has to
 * follow the change. The average of race points is computed on demand and not stored.
 */
#include "game/gamestate/CurrentSeasonData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/competition/SeasonUtils.h"
#include "game/core/constants/Keys.h"
#include "game/gamestate/GameState.h"

namespace Orvane::GameStateSystem {

CurrentSeasonData::CurrentSeasonData() : IGameStateData(Keys::GAME_STATE_SEASON) {}

// The new record isn't marked as dirty here.
Engine::Share<CurrentSeasonData> CurrentSeasonData::CreateNewSeasonData() {
    const auto season = Engine::MakeShare<CurrentSeasonData>();
    season->LastPlayedSeasonNumber = Season::SeasonUtils::GetSeasonNumber();
    season->HasHardResetShop = true;
    return season;
}

void CurrentSeasonData::AddSeasonRaceResult(bool isPlayerWinner, std::uint32_t racePoints) {
    ++RacePlayed;
    TotalSeasonRacePointsEarned += racePoints;
    if (isPlayerWinner) ++RaceVictories;
    SetDirty();
}

void CurrentSeasonData::AddSeasonPoint(std::uint64_t points) {
    TotalSeasonPointsEarned += points;
    SetDirty();
}

// Mean points per race, at most 45: 200 points in 10 races give 20, while 600 points in 10 races
// give 60 and are cut to 45. Without a race it is 0, which avoids a division by zero. Season 2
// still takes its total from the race pass, season 3 its own.
float CurrentSeasonData::GetAverageSeasonRacePoints() const {
    constexpr std::uint16_t FirstWithOwnCount = 3;  // earlier seasons counted on the race pass
    constexpr float Most = 45;
    if (RacePlayed == 0) return 0;
    const std::uint64_t total =
        Season::SeasonUtils::GetCurrentSeasonID() < FirstWithOwnCount
            ? GameState::Current().SeasonRacePassPlayerData->GetTotalRacePoints()
            : TotalSeasonRacePointsEarned;
    return std::min(static_cast<float>(total) / static_cast<float>(RacePlayed), Most);
}

void CurrentSeasonData::BoughtShopElement(std::uint16_t shopElementID) {
    ++BoughtShopElements[shopElementID];
    SetDirty();
}

void CurrentSeasonData::ClaimSeasonResult() {
    // With nothing to claim the record stays clean; otherwise the front result goes first.
    if (SeasonResults.empty()) return;
    SeasonResults.erase(SeasonResults.begin());
    SetDirty();
}

std::string CurrentSeasonData::ToString() const {
    return fmt::format(
        "CurrentSeasonData: RacePlayed={}, RaceVictories={}, LastPlayedSeasonNumber={}, "
        "TotalSeasonPointsEarned={}",
        RacePlayed, RaceVictories, LastPlayedSeasonNumber, TotalSeasonPointsEarned);
}

}  // namespace Orvane::GameStateSystem
