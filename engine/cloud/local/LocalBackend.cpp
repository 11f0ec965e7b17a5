#include "engine/cloud/local/LocalBackend.h"

#include "engine/base/DataFolder.h"
#include "engine/cloud/HttpClient.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/cloud/local/LocalAccounts.h"
#include "engine/cloud/local/LocalAnalytics.h"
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

[[maybe_unused]] const bool starts = Application::AddStartHook(0, "Cloud", [] {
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
      _codes(MakeShare<PlatformCodes>()),
      _settings(settings) {}

Backend LocalBackend::Parts() const {
    const std::filesystem::path& home = DataFolder::Path();
    const std::string& texts = _settings.ConfigFolder;
    return {
        .Accounts = MakeShare<LocalAccounts>(_store, _codes, home / "CloudCredentials"),
        .RemoteConfig = MakeShare<LocalRemoteConfig>(
            _store, texts.empty() ? std::filesystem::path() : home / texts),
        .PlayerData = MakeShare<LocalPlayerData>(_store),
        .Leaderboards = MakeShare<LocalLeaderboards>(_store),
        .Analytics = MakeShare<LocalAnalytics>(home / "Analytics.jsonl"),
    };
}

}  // namespace Engine::Cloud
