#pragma once

#include "engine/base/Task.h"

/// The end of a player. The cloud forgets him first, then this device; once that has begun, the
/// next start finishes it, so a half never stays.
namespace Orvane::GameStateSystem::PlayerDeletion {

/// Ends in a restart, as a new player. Fails when the cloud can't be reached or refuses: then
/// nothing is deleted.
Engine::Task<> Begin();

/// At the very beginning of a start: removes what this device still has of a player whom the cloud
/// has forgotten.
void CleanDevice();
/// After the sign-in. True when the game has to start again, because the player is gone.
Engine::Task<bool> FinishInCloud();
/// After the sign-in as well, on a device past the tutorial. True when the game has to start again,
/// as a new player's: the cloud has no game of him, and neither has this device. Another one has
/// deleted him, or he is somebody else. Fails when the cloud can't tell.
Engine::Task<bool> FollowToNewGame();
/// For a start that doesn't sign in.
void Withdraw();
/// This device can sign in the player whom it had before. Can be asked before the sign-in.
bool KnowsPlayer();

}  // namespace Orvane::GameStateSystem::PlayerDeletion
