#pragma once

#include "engine/cloud/PlayerQuery.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/Reboot.h"
#include "game/saving/DefaultSaveData.h"
#include "game/saving/GatheringProfileService.h"
#include "game/saving/OfflineProfileService.h"

namespace Orvane::GameStateSystem {

/// Keeps the player's records in the cloud. Public ones are stored twice: for others, and with his
/// own. Each start puts a mark beside them, and the cloud refuses whoever comes with an older one:
/// a device that was left open can't undo what was won on another.
class CloudProfileService : public GatheringProfileService {
public:
    CloudProfileService();

    using GatheringProfileService::SaveData;
    Engine::Task<> SaveData(ProfileValues data, bool publicData, bool flushImmediately) override;
    /// Keeps what the cloud has not got yet.
    static std::filesystem::path UnsentFile();

    Engine::Task<> DeleteAllData() override;
    /// His own values as the cloud has them, whatever reads them.
    Engine::Task<Engine::Cloud::Items> LoadAllData();
    /// What everybody may read of a player; nothing of one whom the cloud doesn't know.
    Engine::Task<Engine::Cloud::Items> LoadAllPublicDataOfPlayer(std::string playerID);
    Engine::Task<> DeleteData(std::string key);
    /// The name by which the cloud's own lists know him. Gives the one that it took.
    Engine::Task<std::string> SavePlayerUsername(std::string name);
    /// Never: the backup on this device may hold a better one.
    bool SetAside(const std::string&) override { return false; }

    /// Takes the place of the offline profile, whose files go once the tutorial is over. Until then
    /// the player may still return to them or to an older account: what changes before the first
    /// SaveAll is written there, and nothing to the cloud. Fails when nobody is signed in.
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    bool IsPublic(const std::string& firstKey, bool isAsked) override;
    Engine::Task<> Gather() override;
    Engine::Task<bool> Write(WaitingValues values) override;
    Engine::Task<std::optional<std::string>> LoadStored(std::string key, bool publicData) override;
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                            std::string playerID) override;

private:
    /// None when the table has no row for the key.
    const SaveDataField* DefaultOf(const std::string& key);
    Engine::Task<> SendLeftovers();
    /// Asks the player for the network. False: a race goes on without one and undisturbed, and he
    /// is asked afterwards; what waits lies on this device.
    Engine::Task<bool> FindNetwork();
    Engine::Task<> WriteAfterwards();
    bool IsInUse() const;
    /// The player has gone on elsewhere.
    void Refuse();
    /// The cloud knows him no more, or doesn't believe that it is he.
    void FollowSignOut();
    /// Until he lets the game start again.
    Engine::Task<> AskForRestart(ConnectivityRetryRequestEvent reason,
                                 Service::PendingSaves pendingSaves);

    Engine::Share<OfflineProfileService> _tutorial;  // the files of one that isn't over
    DefaultSaveData _defaultData;                    // empty until the table is there
    Engine::Task<> _afterwards;
    Engine::Task<> _askingForRestart;
};

}  // namespace Orvane::GameStateSystem
