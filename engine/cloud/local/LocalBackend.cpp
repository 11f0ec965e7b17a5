/*
 * Registers a backend named "Local" and builds its parts around one LocalStore. The registered
 * function reads the settings, replaces the current LocalBackend, gives the games platform that
 * backend's codes and then makes the parts. Accounts, player data, leaderboards, economy and
 * friends get the same store, so they work with the same session.
 */
#include "engine/cloud/local/LocalBackend.h"

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/cloud/local/LocalAccounts.h"
#include "engine/cloud/local/LocalAnalytics.h"
#include "engine/cloud/local/LocalEconomy.h"
#include "engine/cloud/local/LocalFriends.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "engine/cloud/local/LocalPlayerData.h"
#include "engine/cloud/local/LocalRemoteConfig.h"
#include "engine/device/Device.h"

namespace Engine::Cloud {
namespace {

// The described member names serve as the keys in the settings file, so renaming one changes what
// the file must say.
struct CloudSettings {
    LocalBackendSettings Cloud;
    LocalPlatformUser GamesPlatform;

    BOOST_DESCRIBE_CLASS(CloudSettings, (), (Cloud, GamesPlatform), (), ())
};

// Exists for its initialiser, which registers the function at start-up; nobody reads the value.
[[maybe_unused]] const bool isKnown = Backend::Add("Local", [] {
    CloudSettings settings;
    SettingsFile::Read(settings);
    if (settings.Cloud.IsOffline) Device::Current().Network = Network::None;
    // Has to come before the next two statements, which take the codes and the parts from
    // Current().
    LocalBackend::Current() = LocalBackend(settings.Cloud);
    IGamesPlatform::Current() =
        MakeShare<LocalGamesPlatform>(settings.GamesPlatform, LocalBackend::Current().Codes());
    return LocalBackend::Current().Parts();
});

/// Of the stand-in's file.
class LocalWorld final : public IMadeUpWorld {
public:
    // Keeps a copy of the backend instead of asking Current(), so it stays with the store of its
    // sister parts when Current() is replaced.
    explicit LocalWorld(LocalBackend backend) : _backend(std::move(backend)) {}

    Task<> WriteBoardRules(std::vector<BoardRules> boards) override {
        return _backend.WriteBoardRules(std::move(boards));
    }
    Task<bool> HasCrowd() override { return _backend.HasCrowd(); }
    // Leaves isReplacing at false, so a crowd that is already there stays.
    Task<> WriteCrowd(std::vector<CrowdPlayer> players) override {
        return _backend.WriteCrowd(std::move(players));
    }
    Task<> MeetRival(std::string playerId) override {
        return _backend.MeetRival(std::move(playerId));
    }

private:
    const LocalBackend _backend;
};

// The platform vouches to the cloud, whichever device brings the code.
const Share<PlatformCodes>& TheCodes() {
    // One for the process and never destroyed, so it outlasts other statics at exit. LocalBackends
    // made from settings all share it, each with a store of its own.
    static const auto& codes = *new Share<PlatformCodes>(MakeShare<PlatformCodes>());
    return codes;
}

}  // namespace

LocalBackend& LocalBackend::Current() {
    // Starts as a default LocalBackend; the registered function assigns the one with settings.
    static auto& current = *new LocalBackend();
    return current;
}

// A relative Store lands in the data folder. An absolute one replaces that folder, as the path
// operator / does, so games with different data folders can name one file.
LocalBackend::LocalBackend(const LocalBackendSettings& settings)
    : _store(MakeShare<LocalStore>(DataFolder::Path() / settings.Store,
                                   Cloud::Switches(settings.Misbehaviour))),
      _codes(TheCodes()),
      _settings(settings) {}

Backend LocalBackend::Parts() const {
    const std::filesystem::path& home = DataFolder::Path();
    return {
        .Accounts = MakeShare<LocalAccounts>(_store, _codes, home / "CloudCredentials"),
        .RemoteConfig = MakeShare<LocalRemoteConfig>(_store, home / _settings.ConfigFolder),
        .PlayerData = MakeShare<LocalPlayerData>(_store),
        .Leaderboards = MakeShare<LocalLeaderboards>(_store),
        .Economy = MakeShare<LocalEconomy>(_store),
        .Analytics = MakeShare<LocalAnalytics>(home / "Analytics.jsonl"),
        .Friends = MakeShare<LocalFriends>(_store),
        .MadeUpWorld = MakeShare<LocalWorld>(*this),
    };
}

Task<bool> LocalBackend::HasCrowd() const {
    return _store->RunSurely(Call::FindPlayers, &Crowd::IsThere);
}

Task<> LocalBackend::WriteCrowd(std::vector<CrowdPlayer> players, bool isReplacing) const {
    return _store->RunSurely(Call::SaveData,
                             [players = std::move(players), isReplacing](Database& database) {
                                 database.Write([&] {
                                     // Looks again within the Write, since another game may have
                                     // brought a crowd after HasCrowd said there was none.
                                     if (isReplacing || !Crowd::IsThere(database))
                                         Crowd::Replace(database, players);
                                 });
                             });
}

// With the default ConfigFolder the key ECONOMY goes to Cloud/Published/ECONOMY.txt in the data
// folder.
void LocalBackend::Publish(const std::string& key, std::string_view text) const {
    const std::filesystem::path folder = DataFolder::Path() / _settings.ConfigFolder;
    Files::CreateFolder(folder);
    Files::Write(folder / (key + ".txt"), text);
}

}  // namespace Engine::Cloud
