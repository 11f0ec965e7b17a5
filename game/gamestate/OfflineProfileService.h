/*
 * Declares the profile store that works without the cloud, on local files. It writes during
 * SaveData itself, so the calls for delaying and flushing have nothing to do.
 */
#pragma once

#include <filesystem>

#include "game/gamestate/IProfileService.h"

namespace Orvane::GameStateSystem {

/// A file for each key, written at once. Everybody's data is the player's own here.
class OfflineProfileService : public IProfileService {
public:
    using IProfileService::SaveData;
    Engine::Task<> SaveData(ProfileValues data, bool publicData, bool flushImmediately) override;
    Engine::Task<> DeleteAllData() override;
    // Finished at once, because no value is ever held back.
    Engine::Task<> ForceSave() override { return {}; }
    // Has no effect: saves during a suspension are still written.
    void SuspendSave(bool) override {}
    Engine::Task<std::optional<std::string>> LoadText(std::string key, bool publicData) override;
    bool SetAside(const std::string& key) override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                            std::string playerID) override;
};

}  // namespace Orvane::GameStateSystem
