#include "game/gamestate/CurrentSeasonData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

CurrentSeasonData::CurrentSeasonData() : IGameStateData(Keys::GAME_STATE_SEASON) {}

}  // namespace Orvane::GameStateSystem
