// What a phone's system does for the game, on a machine without one.

#include "engine/base/DataFolder.h"
#include "engine/cloud/HttpClient.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/cloud/local/LoggedNotifications.h"
#include "engine/cloud/local/TestAds.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

struct StandInSettings {
    TestAdSettings Ads;
    NotificationPermission NotificationAnswer = NotificationPermission::Allowed;

    BOOST_DESCRIBE_CLASS(StandInSettings, (), (Ads, NotificationAnswer), (), ())
};

[[maybe_unused]] const bool starts = Application::AddStartHook(StartPhase::Parts, "Device", [] {
    StandInSettings settings;
    SettingsFile::Read(settings);
    IHttpClient::Current() = MakeShare<HttpClient>();
    IAds::Current() = MakeShare<TestAds>(settings.Ads);
    const auto notifications = MakeShare<LoggedNotifications>(
        DataFolder::Path() / "Notifications.json", settings.NotificationAnswer);
    notifications->Watch().Forget("the reminders");
    ILocalNotifications::Current() = notifications;
});

}  // namespace
}  // namespace Engine::Cloud
