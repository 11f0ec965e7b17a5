#pragma once

#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/cards/AllTeamsData.h"
#include "game/records/local/LocalData.h"
#include "game/records/social/BuddiesData.h"
#include "game/records/social/RecentOpponentsData.h"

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
