#pragma once

#include "game/records/GameState.h"

namespace Orvane::GameStateSystem::GameStateUtils {

/// Whether it can be a player's: after the tutorial everybody has more than one card.
bool IsValid(const GameState& gameState);
/// False while records are still being loaded.
bool IsComplete(const GameState& gameState);

}  // namespace Orvane::GameStateSystem::GameStateUtils
