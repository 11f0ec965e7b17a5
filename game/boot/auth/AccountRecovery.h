#pragma once

#include <optional>

#include "engine/base/Task.h"
#include "game/records/GameState.h"

namespace Orvane::AccountRecovery {

/// Looks whether the player's account of the games platform already holds a game with progress, and
/// gives its records, or none. The game in the registry is not touched. With a game found, the
/// cloud's services stay registered; otherwise the offline ones are there as before.
Engine::Task<std::optional<GameStateSystem::GameState>> RecoverAccount();

/// The game goes on without the cloud, with the records as they are now.
Engine::Task<> ReturnToOfflineServices();

}  // namespace Orvane::AccountRecovery
