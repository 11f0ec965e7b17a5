/*
 * Closes the day before it returns; the season's end is the returned task, for the caller to
 * await.
 */
#include "game/records/competition/SettleDayAndSeason.h"

#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

Engine::Task<> SettleDayAndSeason() {
    DailyData::ResetDataIfNeeded();
    return CurrentSeasonData::ResetDataIfNeeded();
}

}  // namespace Orvane::GameStateSystem
