#pragma once

#include "game/saving/GatheringProfileService.h"

namespace Orvane::GameStateSystem {

/// A file for each key, in one folder of this device. Everybody's data is the player's own here,
/// and nothing is held back.
class OfflineProfileService : public GatheringProfileService {
public:
    OfflineProfileService();

    Engine::Task<std::optional<std::string>> LoadText(std::string key, bool publicData) override;
    bool SetAside(const std::string& key) override;
    Engine::Task<> DeleteAllData() override;
    void SuspendSave(bool) override {}

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    Engine::Task<bool> Write(WaitingValues values) override;
    Engine::Task<std::optional<std::string>> LoadStored(std::string key, bool publicData) override;
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                            std::string playerID) override;

private:
    std::filesystem::path FileOf(const std::string& key) const;

    std::filesystem::path _folder;
};

}  // namespace Orvane::GameStateSystem
