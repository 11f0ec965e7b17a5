#pragma once

#include "game/gamestate/InventoryData.h"
#include "game/gamestate/PlayerData.h"
#include "game/gamestate/StatsData.h"
#include "game/gamestate/local/LocalData.h"

namespace Orvane::GameStateSystem {

/// All that is saved of the player. Every record is there once the game-state service has begun.
struct GameState {
    Engine::Share<LocalSave::LocalData> LocalData;
    Engine::Share<PlayerData> Player;
    Engine::Share<StatsData> Stats;
    Engine::Share<InventoryData> Inventory;
};

}  // namespace Orvane::GameStateSystem
