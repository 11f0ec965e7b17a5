#pragma once

#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

/// Fills the records as those of a player who has raced for a year: every card, 26 weekends. About
/// 200 KB, for trials and measurements. Not saved by itself.
void AddYearOfRacing(GameState& state);

}  // namespace Orvane::GameStateSystem
