/*
 * Starts the daily reset before the season's and hands the season's task to the caller, who has to
 * await it.
 */
#include "game/records/SettleDayAndSeason.h"

#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

Engine::Task<> SettleDayAndSeason() {
    const GameState& state = GameState::Current();
    state.DailyData->ResetDataIfNeeded();
    return state.SeasonData->ResetDataIfNeeded();
}

}  // namespace Orvane::GameStateSystem
