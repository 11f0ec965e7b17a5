#pragma once

#include "game/gamestate/IProfileService.h"

namespace Orvane::GameStateSystem {

/// Keeps the player's records in the cloud. Public ones are stored twice: for others, and with his
/// own.
class CloudProfileService : public IProfileService {
public:
    using IProfileService::SaveData;
    Engine::Task<> SaveData(ProfileValues data, bool publicData, bool flushImmediately) override;
    Engine::Task<> DeleteAllData() override;
    Engine::Task<> ForceSave() override;
    void SuspendSave(bool isSuspended) override { _isSuspended = isSuspended; }

    Engine::Task<std::optional<std::string>> LoadText(std::string key, bool publicData) override;
    /// Never: the backup on this device may hold a better one.
    bool SetAside(const std::string&) override { return false; }

    /// Takes the place of the offline profile, whose files go once the tutorial is over. Until then
    /// the player may still return to them. Fails when nobody is signed in.
    Engine::Task<> OnRegistered() override;

protected:
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                            std::string playerID) override;

private:
    ProfileValues _ownData;  // still to be written
    ProfileValues _publicData;
    bool _isSuspended = false;
};

}  // namespace Orvane::GameStateSystem
