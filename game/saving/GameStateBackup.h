#pragma once

#include <optional>

#include "engine/base/OrderedMap.h"
#include "engine/base/Task.h"
#include "game/records/GameState.h"

namespace Orvane::LocalSave {

/// An encrypted copy of the player's records on this device, for when those in the cloud can't be
/// read. Only a state in which every record is there, and that is valid, replaces an older one, and
/// only the signed-in player's.
/// Ends when it is written.
Engine::Task<> SaveGameStateBackup(const GameStateSystem::GameState& gameState);

/// The ID of the player whose records they are, empty for a backup that doesn't tell; none without
/// one. Throws for one that can't be read.
std::optional<std::string> OwnerOfGameStateBackup();

/// Its records as they are stored, by key; none without a backup. Throws for one that can't be
/// read.
std::optional<Engine::OrderedMap<std::string, std::string>> LoadGameStateBackup();

/// The device's settings as they were then; none without a backup. Throws for one that can't be
/// read.
Engine::Share<LocalData> LoadSettingsOfBackup();

}  // namespace Orvane::LocalSave
