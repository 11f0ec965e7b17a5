#pragma once

#include <type_traits>

#include "engine/base/Share.h"
#include "game/records/IGameStateData.h"
#include "game/records/Keys.h"

// Only declared: whoever uses a record includes it.
namespace Orvane {
class BuddiesData;
class RecentOpponentsData;
namespace LocalSave {
class LocalData;
}
namespace Teams {
class AllTeamsData;
}
namespace GameStateSystem {
class ChallengesGameStateData;
class CurrencyData;
class CurrentSeasonData;
class DailyData;
class GrandPrixPlayerDatas;
class Inventory;
class InventoryData;
class LeagueGameStateData;
class PlayerData;
class SeasonRacePassPlayerData;
class SeriesPlayerData;
class StatsData;
class TemporaryModifiersData;
}  // namespace GameStateSystem

using GameStateSystem::ChallengesGameStateData;
using GameStateSystem::CurrencyData;
using GameStateSystem::CurrentSeasonData;
using GameStateSystem::DailyData;
using GameStateSystem::GrandPrixPlayerDatas;
using GameStateSystem::Inventory;
using GameStateSystem::InventoryData;
using GameStateSystem::LeagueGameStateData;
using GameStateSystem::PlayerData;
using GameStateSystem::SeasonRacePassPlayerData;
using GameStateSystem::SeriesPlayerData;
using GameStateSystem::StatsData;
using GameStateSystem::TemporaryModifiersData;
using LocalSave::LocalData;
using Teams::AllTeamsData;
}  // namespace Orvane

namespace Orvane::GameStateSystem {

// The one list of the player's records, in the order in which they are read. A row has the record's
// class, its name in the state and in the backup, its name in the log, the operation that saves it,
// its key, and who may read it.
//
// A new record is a class like StatsData, beside this file, with a key in Keys.h, its name above
// and a row here. What a new player has of it, and what is mended of older saves, says
// saving/StoredRecord.cpp.
#define ORVANE_RECORDS(ROW)                                                                        \
    ROW(PlayerData, Player, "PlayerData", PlayerSave, GAME_STATE_PLAYER, EverybodyAndStart)        \
    ROW(StatsData, Stats, "StatsData", StatsSave, GAME_STATE_STATS, EverybodyAndStart)             \
    ROW(Inventory, Inventory, "PlayerInventory", InventorySave, GAME_STATE_INVENTORY, Owner)       \
    ROW(CurrencyData, CurrencyData, "Currency", CurrencySave, GAME_STATE_CURRENCY, Owner)          \
    ROW(AllTeamsData, AllTeamsData, "Team", TeamSave, GAME_STATE_TEAM, EverybodyAndStart)          \
    ROW(SeriesPlayerData, SeriesPlayerData, "Series", SeriesSave, GAME_STATE_SERIES, Everybody)    \
    ROW(GrandPrixPlayerDatas, GrandPrixPlayerDatas, "GrandPrixPlayerDatas", GrandPrixSave,         \
        GAME_STATE_GRAND_PRIX, Owner)                                                              \
    ROW(LeagueGameStateData, LeagueGameStateData, "LeagueGameStateData", LeagueSave,               \
        GAME_STATE_LEAGUE, Owner)                                                                  \
    ROW(SeasonRacePassPlayerData, SeasonRacePassPlayerData, "SeasonRacePassPlayerData",            \
        RacePassSave, GAME_STATE_RACE_PASS, Owner)                                                 \
    ROW(ChallengesGameStateData, ChallengesGameStateData, "ChallengesGameStateData",               \
        ChallengesSave, GAME_STATE_CHALLENGES, Owner)                                              \
    ROW(BuddiesData, Buddies, "BuddiesData", BuddiesSave, GAME_STATE_BUDDIES, Owner)               \
    ROW(CurrentSeasonData, SeasonData, "SeasonData", SeasonDataSave, GAME_STATE_SEASON, Everybody) \
    ROW(DailyData, DailyData, "DailyData", DailyDataSave, GAME_STATE_DAILY_DATA, Owner)            \
    ROW(TemporaryModifiersData, TemporaryModifiersData, "TemporaryModifiersData",                  \
        TemporaryModifiersSave, GAME_STATE_TEMPORARY_MODIFIERS, Owner)                             \
    ROW(RecentOpponentsData, RecentOpponentsData, "RecentOpponentsData", RecentOpponentsSave,      \
        GAME_STATE_RECENT_OPPONENTS, Owner)

/// All that is saved of a player. Of this game's own, every record is there once the game-state
/// service has begun: see Record.
struct GameState {
    Engine::Share<const LocalSave::LocalData> LocalData;  // of this installation, in its own file
#define ROW(Class, Member, ...) Engine::Share<const Orvane::Class> Member;
    ORVANE_RECORDS(ROW)
#undef ROW

    GameState();
    GameState(const GameState& other);
    GameState(GameState&& other) noexcept;
    GameState& operator=(GameState other) noexcept;
    ~GameState();

    /// The player's own. Fails while no service has it.
    static GameState& Current();

    template <class T>
    const Engine::Share<const T>& Of() const;
    const Engine::Share<const InventoryData>& Collection() const;

    /// Every record is saved again, and whoever follows one looks at it anew.
    void SetDirty() const;
    /// Nobody hears of these records any more. What is still to be saved of them stays.
    void Dispose();
};

template <class T>
const Engine::Share<const T>& GameState::Of() const {
    if constexpr (std::is_same_v<T, LocalSave::LocalData>) return LocalData;
    if constexpr (std::is_same_v<T, InventoryData>) return Collection();
#define ROW(Class, Member, ...) \
    if constexpr (std::is_same_v<T, Orvane::Class>) return Member;
    ORVANE_RECORDS(ROW)
#undef ROW
}

}  // namespace Orvane::GameStateSystem

namespace Orvane {

/// The player's own record of that kind, to be read: Record<CurrencyData>().Soft. Edit writes it.
template <class T>
const T& Record() {
    return *GameStateSystem::GameState::Current().Of<T>();
}

}  // namespace Orvane
