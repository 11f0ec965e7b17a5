#pragma once

#include <optional>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Task.h"
#include "game/records/IGameStateData.h"
#include "game/records/competition/SeasonResultData.h"

namespace Orvane::League {
struct PreviousLeagueData;
}

namespace Orvane::GameStateSystem {

struct GameState;

/// The present season in numbers, and the results of past ones that are still to be claimed.
class CurrentSeasonData : public IGameStateData {
public:
    CurrentSeasonData();

    std::uint32_t RacePlayed = 0;
    std::uint32_t RaceVictories = 0;
    std::int32_t LastPlayedSeasonNumber = 0;        // the season of these numbers
    std::uint64_t TotalSeasonPointsEarned = 0;      // season currency
    std::uint64_t TotalSeasonRacePointsEarned = 0;  // of its duels
    Engine::OrderedMap<std::uint16_t, std::uint32_t> BoughtShopElements;  // by ID
    bool HasHardResetShop = false;                   // older records began with another shop
    std::vector<SeasonResultData> SeasonResults;     // the oldest first
    std::optional<std::int32_t> LatestSeasonNumber;  // when the clock has gone back since
    std::optional<std::int32_t> FinalDaysStreak;     // of a season that is over, but not yet reset

    /// Makes a record for a new player.
    static Engine::Share<CurrentSeasonData> CreateNewSeasonData();

    void AddSeasonRaceResult(bool isPlayerWinner, std::uint32_t racePoints);
    void AddSeasonPoint(std::uint64_t points);
    /// From 0 to 45.
    float GetAverageSeasonRacePoints() const;

    /// Before a new day changes the player's days in a row: a season that is over pays those that
    /// he had in it.
    static void KeepFinalDaysStreak(std::int32_t daysStreak);

    /// Whether these numbers are of an earlier season.
    bool IsResetDue() const;
    /// Ends the season when a new one has begun. Callers that come meanwhile wait for the same
    /// reset; after a failure the next call tries again.
    static Engine::Task<> ResetDataIfNeeded();

    std::uint32_t GetBoughtAmount(std::uint16_t shopElementID) const {
        return BoughtShopElements.ValueOr(shopElementID, 0);
    }
    void BoughtShopElement(std::uint16_t shopElementID);

    /// The oldest result that is still to be claimed; none when all are.
    const SeasonResultData* GetSeasonResultData() const {
        return SeasonResults.empty() ? nullptr : &SeasonResults.front();
    }
    /// Whether the view of a season's end has something to show, now or once its tables are there.
    bool ShouldOpenEndRaceView() const { return !SeasonResults.empty(); }
    /// Drops this one of the results.
    void ClaimSeasonResult(const SeasonResultData& result);

    std::string ToString() const;

private:
    static Engine::Task<> OnReset();
    /// With a result of the last one, if he took part in it.
    void BeginSeason(const GameState& state, std::uint16_t leagueBefore,
                     const League::PreviousLeagueData* previous);
    void SetLastPlayedSeasonToCurrent();

    mutable Engine::Task<> _seasonReset;  // the last one

    BOOST_DESCRIBE_CLASS(CurrentSeasonData, (IGameStateData),
                         (RacePlayed, RaceVictories, LastPlayedSeasonNumber,
                          TotalSeasonPointsEarned, TotalSeasonRacePointsEarned, BoughtShopElements,
                          HasHardResetShop, SeasonResults, LatestSeasonNumber, FinalDaysStreak),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
