#include "engine/cloud/local/LocalBackend.h"

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/cloud/HttpClient.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/cloud/local/LocalAccounts.h"
#include "engine/cloud/local/LocalAnalytics.h"
#include "engine/cloud/local/LocalEconomy.h"
#include "engine/cloud/local/LocalFriends.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "engine/cloud/local/LocalPlayerData.h"
#include "engine/cloud/local/LocalRemoteConfig.h"
#include "engine/cloud/local/LoggedNotifications.h"
#include "engine/cloud/local/TestAds.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

struct Settings {
    LocalBackendSettings Cloud;
    LocalPlatformUser GamesPlatform;
    TestAdSettings Ads;
    NotificationPermission NotificationAnswer = NotificationPermission::Allowed;

    BOOST_DESCRIBE_CLASS(Settings, (), (Cloud, GamesPlatform, Ads, NotificationAnswer), (), ())
};

[[maybe_unused]] const bool starts = Application::AddStartHook(StartPhase::Parts, "Cloud", [] {
    Settings settings;
    SettingsFile::Read(settings);
    if (settings.Cloud.IsOffline) Device::Current().Network = Network::None;
    LocalBackend::Current() = LocalBackend(settings.Cloud);
    Backend::Current() = LocalBackend::Current().Parts();
    IGamesPlatform::Current() =
        MakeShare<LocalGamesPlatform>(settings.GamesPlatform, LocalBackend::Current().Codes());

    IHttpClient::Current() = MakeShare<HttpClient>();
    IAds::Current() = MakeShare<TestAds>(settings.Ads);

    const auto notifications = MakeShare<LoggedNotifications>(
        DataFolder::Path() / "Notifications.json", settings.NotificationAnswer);
    notifications->Watch().Forget("the reminders");
    ILocalNotifications::Current() = notifications;
});

// The platform vouches to the cloud, whichever device brings the code.
const Share<PlatformCodes>& TheCodes() {
    static const auto& codes = *new Share<PlatformCodes>(MakeShare<PlatformCodes>());
    return codes;
}

}  // namespace

Backend& Backend::Current() {
    // Never destroyed: what ends late may still report something.
    static auto& current = *new Backend();
    return current;
}

LocalBackend& LocalBackend::Current() {
    static auto& current = *new LocalBackend();
    return current;
}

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
    };
}

Task<bool> LocalBackend::HasCrowd() const {
    return _store->RunSurely(Call::FindPlayers, &Crowd::IsThere);
}

Task<> LocalBackend::WriteCrowd(std::vector<CrowdPlayer> players, bool isReplacing) const {
    return _store->RunSurely(Call::SaveData,
                             [players = std::move(players), isReplacing](Database& database) {
                                 database.Write([&] {
                                     if (isReplacing || !Crowd::IsThere(database))
                                         Crowd::Replace(database, players);
                                 });
                             });
}

void LocalBackend::Publish(const std::string& key, std::string_view text) const {
    const std::filesystem::path folder = DataFolder::Path() / _settings.ConfigFolder;
    Files::CreateFolder(folder);
    Files::Write(folder / (key + ".txt"), text);
}

}  // namespace Engine::Cloud
