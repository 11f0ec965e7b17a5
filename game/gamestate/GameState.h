#pragma once

#include "game/cards/AllTeamsData.h"
#include "game/gamestate/ChallengesGameStateData.h"
#include "game/gamestate/CurrencyData.h"
#include "game/gamestate/CurrentSeasonData.h"
#include "game/gamestate/DailyData.h"
#include "game/gamestate/GrandPrixPlayerDatas.h"
#include "game/gamestate/Inventory.h"
#include "game/gamestate/LeagueGameStateData.h"
#include "game/gamestate/PlayerData.h"
#include "game/gamestate/SeasonRacePassPlayerData.h"
#include "game/gamestate/SeriesPlayerData.h"
#include "game/gamestate/StatsData.h"
#include "game/gamestate/TemporaryModifiersData.h"
#include "game/gamestate/local/LocalData.h"
#include "game/social/BuddiesData.h"
#include "game/social/RecentOpponentsData.h"

namespace Orvane::GameStateSystem {

/// All that is saved of the player. Every record is there once the game-state service has begun.
struct GameState {
    Engine::Share<LocalSave::LocalData> LocalData;
    Engine::Share<PlayerData> Player;
    Engine::Share<StatsData> Stats;
    Engine::Share<GameStateSystem::Inventory> Inventory;
    Engine::Share<GameStateSystem::CurrencyData> CurrencyData;
    Engine::Share<Teams::AllTeamsData> AllTeamsData;
    Engine::Share<GameStateSystem::SeriesPlayerData> SeriesPlayerData;
    Engine::Share<GameStateSystem::GrandPrixPlayerDatas> GrandPrixPlayerDatas;
    Engine::Share<GameStateSystem::LeagueGameStateData> LeagueGameStateData;
    Engine::Share<GameStateSystem::ChallengesGameStateData> ChallengesGameStateData;
    Engine::Share<GameStateSystem::DailyData> DailyData;
    Engine::Share<CurrentSeasonData> SeasonData;
    Engine::Share<GameStateSystem::SeasonRacePassPlayerData> SeasonRacePassPlayerData;
    Engine::Share<GameStateSystem::TemporaryModifiersData> TemporaryModifiersData;
    Engine::Share<BuddiesData> Buddies;
    Engine::Share<Orvane::RecentOpponentsData> RecentOpponentsData;

    /// The player's own. Fails while no service has it.
    static GameState& Current();

    /// Nobody hears of these records any more. What is still to be saved of them stays.
    void Dispose();
};

}  // namespace Orvane::GameStateSystem
