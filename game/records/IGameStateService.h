#pragma once

#include "game/core/constants/Keys.h"
#include "game/core/service/IService.h"
#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

/// Owns the player's records and saves them. They call it by themselves when they have changed.
class IGameStateService : public Service::IService {
public:
    virtual GameState& State() = 0;

    /// The settings and every record.
    virtual Engine::Task<> GlobalSave() = 0;
    /// One stored value, by its key.
    virtual Engine::Task<> Save(std::string_view key) = 0;
    /// The settings of this installation.
    virtual void LocalSave() = 0;

    Engine::Task<> LeagueSave() { return Save(Keys::GAME_STATE_LEAGUE); }
    Engine::Task<> LeagueIDSave() { return Save(Keys::GAME_STATE_LEAGUE_ID); }
    Engine::Task<> PlayerSave() { return Save(Keys::GAME_STATE_PLAYER); }
    Engine::Task<> StatsSave() { return Save(Keys::GAME_STATE_STATS); }
    Engine::Task<> InventorySave() { return Save(Keys::GAME_STATE_INVENTORY); }
    Engine::Task<> CurrencySave() { return Save(Keys::GAME_STATE_CURRENCY); }
    Engine::Task<> TeamSave() { return Save(Keys::GAME_STATE_TEAM); }
    Engine::Task<> SeriesSave() { return Save(Keys::GAME_STATE_SERIES); }
    Engine::Task<> GrandPrixSave() { return Save(Keys::GAME_STATE_GRAND_PRIX); }
    Engine::Task<> TrophiesSave() { return Save(Keys::GAME_STATE_TROPHIES); }
    Engine::Task<> ChallengesSave() { return Save(Keys::GAME_STATE_CHALLENGES); }
    Engine::Task<> DailyDataSave() { return Save(Keys::GAME_STATE_DAILY_DATA); }
    Engine::Task<> SeasonDataSave() { return Save(Keys::GAME_STATE_SEASON); }
    Engine::Task<> RacePassSave() { return Save(Keys::GAME_STATE_RACE_PASS); }
    Engine::Task<> TemporaryModifiersSave() { return Save(Keys::GAME_STATE_TEMPORARY_MODIFIERS); }
    Engine::Task<> BuddiesSave() { return Save(Keys::GAME_STATE_BUDDIES); }
    Engine::Task<> RecentOpponentsSave() { return Save(Keys::GAME_STATE_RECENT_OPPONENTS); }
};

}  // namespace Orvane::GameStateSystem
