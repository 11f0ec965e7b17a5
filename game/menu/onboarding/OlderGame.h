#pragma once

#include "engine/base/Task.h"
#include "game/records/GameState.h"

/// A game that the player's account holds already, from another device or an earlier installation.
namespace Orvane::OlderGame {

/// The present one, which had been saved online before an interruption.
bool IsPresentOne(const GameStateSystem::GameState& found);

/// Whether the player goes on with the new game. Fails as cancelled when he doesn't say.
Engine::Task<bool> AskWhetherToGoOn(const GameStateSystem::GameState& found);

/// He doesn't: the game starts again, with the older one. Nothing of the new one is saved.
Engine::Task<> TakeBack();

}  // namespace Orvane::OlderGame
