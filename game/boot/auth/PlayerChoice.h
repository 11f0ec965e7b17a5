#pragma once

#include "engine/base/Task.h"
#include "game/records/GameState.h"

/// The choice between the game on this device and another one that the player has in the cloud.
namespace Orvane::PlayerChoice {

/// Shows him an older game that was found, and whose ID it has. True to go on with the new one.
/// Fails when there is no popup to ask him, or when it ends without an answer.
Engine::Task<bool> WhetherToGoOnWithNewGame(const GameStateSystem::GameState& found,
                                            std::string playerID);

/// The games platform has signed in another player than the one whom only this device knows. Asks
/// which game goes on, or, while there is no popup, leaves that to AskInMenu; until he has chosen,
/// it is the device's. That player is signed in afterwards.
Engine::Task<> Settle();

/// The question that the sign-in has left open, if any. It may end in a restart.
Engine::Task<> AskInMenu();

}  // namespace Orvane::PlayerChoice
