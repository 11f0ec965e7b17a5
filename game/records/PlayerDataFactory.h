#pragma once

#include "engine/base/Task.h"
#include "game/records/PlayerData.h"

namespace Orvane::GameStateSystem::PlayerDataFactory {

/// Somebody who joins now, under the name of his account or as a guest.
Engine::Task<Engine::Share<PlayerData>> CreateDefaultPlayerData();
/// For an opponent whose profile can't be had.
Engine::Share<PlayerData> CreateDummyPlayerData();
/// For a team of the catalogue, which has a bike's number.
Engine::Share<PlayerData> CreateSpecificTeamPlayerData(std::uint16_t teamId);

}  // namespace Orvane::GameStateSystem::PlayerDataFactory
