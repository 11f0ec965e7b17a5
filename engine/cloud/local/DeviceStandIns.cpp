// What a phone's system does for the game, on a machine without one.

#include "engine/base/DataFolder.h"
#include "engine/cloud/HttpClient.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/cloud/local/LocalNotifications.h"
#include "engine/cloud/local/TestAds.h"
#include "engine/device/Desktop.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

struct StandInSettings {
    TestAdSettings Ads;
    // Holds unless a settings file says otherwise.
    NotificationPermission NotificationAnswer = NotificationPermission::Allowed;

    BOOST_DESCRIBE_CLASS(StandInSettings, (), (Ads, NotificationAnswer), (), ())
};

[[maybe_unused]] const bool starts = Application::AddStartHook(StartPhase::Parts, "Device", [] {
    StandInSettings settings;
    // Comes first, because the ads and the notifications are built from these values.
    SettingsFile::Read(settings);
    IHttpClient::Current() = MakeShare<HttpClient>();
    IAds::Current() = MakeShare<TestAds>(settings.Ads);
    const auto notifications = MakeShare<LocalNotifications>(
        DataFolder::Path() / "Notifications.json", settings.NotificationAnswer);
    const StartOptions& options = Application::Options();
    // Headless and scripted runs don't get the desktop reminders. Set before Watch starts.
    if (!options.IsHeadless && options.Script.empty()) notifications->Show = RemindOnDesktop;
    // Not awaited, so the start goes on while the watching does.
    notifications->Watch().Forget("the reminders");
    ILocalNotifications::Current() = notifications;
});

}  // namespace
}  // namespace Engine::Cloud
