#pragma once

#include "engine/base/Task.h"
#include "game/records/PlayerData.h"

namespace Orvane::Friends::FriendUtils {

// What others may know of a player. It fails when the store can't be reached.

/// None without a public profile.
Engine::Task<Engine::Share<GameStateSystem::PlayerData>> GetPublicPlayerData(std::string id);
// 0 when nothing is known.
Engine::Task<std::int32_t> GetPublicPlayerTrophies(std::string id);
/// Of duels.
Engine::Task<std::uint32_t> GetPublicPlayerWins(std::string id);
/// Of the present season.
Engine::Task<std::uint32_t> GetPublicPlayerSeasonsWins(std::string id);

}  // namespace Orvane::Friends::FriendUtils
