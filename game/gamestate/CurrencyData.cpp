/*
 * Gives the base class the key of the currency record.
 */
#include "game/gamestate/CurrencyData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

CurrencyData::CurrencyData() : IGameStateData(Keys::GAME_STATE_CURRENCY) {}

}  // namespace Orvane::GameStateSystem
