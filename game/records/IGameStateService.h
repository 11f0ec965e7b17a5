#pragma once

#include "game/core/service/IService.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"

namespace Orvane::GameStateSystem {

/// Owns the player's records and saves them. Edit has it save what was written.
class IGameStateService : public Service::IService {
public:
    virtual GameState& State() = 0;

    /// The settings and every record.
    virtual Engine::Task<> GlobalSave() = 0;
    /// One stored value, by its key.
    virtual Engine::Task<> Save(std::string_view key) = 0;
    /// The settings of this installation.
    virtual void LocalSave() = 0;

    // One record each: PlayerSave(), StatsSave() and so on.
#define ROW(Class, Member, NameInLog, Operation, Key, Readers) \
    Engine::Task<> Operation() { return Save(Keys::Key); }
    ORVANE_RECORDS(ROW)
#undef ROW
    Engine::Task<> LeagueIDSave() { return Save(Keys::GAME_STATE_LEAGUE_ID); }
    Engine::Task<> TrophiesSave() { return Save(Keys::GAME_STATE_TROPHIES); }
};

}  // namespace Orvane::GameStateSystem
