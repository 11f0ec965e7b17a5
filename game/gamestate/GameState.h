#pragma once

#include "game/cards/AllTeamsData.h"
#include "game/gamestate/ChallengesGameStateData.h"
#include "game/gamestate/CurrencyData.h"
#include "game/gamestate/CurrentSeasonData.h"
#include "game/gamestate/DailyData.h"
#include "game/gamestate/Inventory.h"
#include "game/gamestate/LeagueGameStateData.h"
#include "game/gamestate/PlayerData.h"
#include "game/gamestate/StatsData.h"
#include "game/gamestate/TemporaryModifiersData.h"
#include "game/gamestate/local/LocalData.h"

namespace Orvane::GameStateSystem {

/// All that is saved of the player. Every record is there once the game-state service has begun.
struct GameState {
    Engine::Share<LocalSave::LocalData> LocalData;
    Engine::Share<PlayerData> Player;
    Engine::Share<StatsData> Stats;
    Engine::Share<GameStateSystem::Inventory> Inventory;
    Engine::Share<GameStateSystem::CurrencyData> CurrencyData;
    Engine::Share<Teams::AllTeamsData> AllTeamsData;
    Engine::Share<GameStateSystem::LeagueGameStateData> LeagueGameStateData;
    Engine::Share<GameStateSystem::ChallengesGameStateData> ChallengesGameStateData;
    Engine::Share<GameStateSystem::DailyData> DailyData;
    Engine::Share<CurrentSeasonData> SeasonData;
    Engine::Share<GameStateSystem::TemporaryModifiersData> TemporaryModifiersData;

    /// The player's own. Fails while no service has it.
    static GameState& Current();
};

}  // namespace Orvane::GameStateSystem
