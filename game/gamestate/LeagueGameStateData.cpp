#include "game/gamestate/LeagueGameStateData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

LeagueGameStateData::LeagueGameStateData()
    : IGameStateData(Keys::GAME_STATE_LEAGUE, Keys::GAME_STATE_LEAGUE_ID) {}

}  // namespace Orvane::GameStateSystem
