/*
 * Gives the base class the key under which the challenges are kept.
 */
#include "game/gamestate/ChallengesGameStateData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

ChallengesGameStateData::ChallengesGameStateData() : IGameStateData(Keys::GAME_STATE_CHALLENGES) {}

}  // namespace Orvane::GameStateSystem
