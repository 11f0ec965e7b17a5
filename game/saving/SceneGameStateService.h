#pragma once

#include "engine/scene/Component.h"
#include "game/records/IGameStateService.h"
#include "game/records/ISaveLoadService.h"

namespace Orvane::GameStateSystem {

struct StoredRecord;

/// Loads the records when it is registered, and destroys itself when it is unregistered.
class SceneGameStateService : public Engine::Component, public IGameStateService {
public:
    /// What the log says when they are there, as they were saved.
    static constexpr std::string_view RecordsAreLoaded =
        "[SCENEGAMESTATESERVICE] The player's records are loaded.";

    GameState& State() override { return _state; }
    Engine::Task<> GlobalSave() override;
    Engine::Task<> Save(std::string_view key) override;
    void LocalSave() override { _saveLoadService->Save(); }
    /// By which others leave out the player's own entry when they look for opponents.
    Engine::Task<> IDSave() { return Save(Keys::GAME_STATE_ID); }
    /// Other records take the place of the present ones.
    void OverrideGameState(GameState gameState) { _state = std::move(gameState); }

    void OnCreated() override;
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

private:
    void LoadLocal();
    Engine::Task<> Load(const StoredRecord& record);
    /// The device's settings stay. False without a backup.
    Engine::Task<bool> LoadBackup();
    Engine::Task<> Recover();
    /// The player decides: another start, or a game without what is missing.
    Engine::Task<> HandleGameStateLoadError();
    void SaveNewRecords();
    /// What begins anew each day, and what was under way.
    void GoOnWithRecords();
    void OwnProfilePicture();

    GameState _state;
    /// Testers have every rider and part, in place of their own collection.
    bool _debugMode = false;
    bool _hasUnreadable = false;
    std::vector<const StoredRecord*> _newRecords;  // that were not stored
    Engine::Share<LocalSave::ISaveLoadService> _saveLoadService;

    BOOST_DESCRIBE_CLASS(SceneGameStateService, (Component), (), (), (_debugMode))
};

}  // namespace Orvane::GameStateSystem
