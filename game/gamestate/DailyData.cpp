/*
 * Gives the base class the key of the daily record.
 */
#include "game/gamestate/DailyData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

DailyData::DailyData() : IGameStateData(Keys::GAME_STATE_DAILY_DATA) {}

}  // namespace Orvane::GameStateSystem
