/*
 * Schedules reminders with the device's own notifications. The tracker links the id of a reminder
 * to the number the device gave it, which is what a later cancel needs. Registration creates the
 * channels, runs the shared setup and then asks for permission if that was never done. Scheduling
 * cancels an earlier reminder of the same id first.
 */
#include "game/services/notifications/AndroidNotificationsService.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/cloud/ILocalNotifications.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"

namespace Orvane {

using namespace Engine;
using namespace std::chrono_literals;
using Cloud::ILocalNotifications;
using Cloud::NotificationPermission;
using Service::ServiceLocator;

namespace {

constexpr double LongestQuestion = 15;  // seconds in which the player may answer
// One second, the least time between scheduling a reminder and showing it.
constexpr TimeSpan Soonest(TimeSpan::TicksPerSecond);

struct Channel {
    NotificationChannelType Type;
    const char* Id;
    const char* Name;
    const char* Description;
};
// The first entry also serves for a type that isn't listed, so the table must not be empty.
constexpr Channel Channels[] = {{NotificationChannelType::DEFAULT, "default_channel",
                                 "Default Channel", "Default Notifications"}};

std::string GetChannelId(NotificationChannelType type) {
    for (const Channel& channel : Channels)
        if (channel.Type == type) return channel.Id;
    Log::Warning(fmt::format("[AndroidNotifications] Channel '{}' not found, using default.",
                             static_cast<int>(type)));
    return Channels[0].Id;
}

std::string Localized(const std::string& key) {
    return ServiceLocator::Current().Need<ILocalizationService>()->GetLocalizedTextFromKey(
        key, "MainTable");
}

}  // namespace

void AndroidNotificationsService::ScheduleNotification(const NotificationData& data,
                                                       TimeSpan delay) {
    // While notifications are off nothing happens at all: an earlier reminder of this id isn't
    // cancelled either.
    if (!AreEnabled()) return;
    // Must come before the new number is registered; after that the old one would be lost and its
    // reminder could no longer be cancelled.
    TryCancelNotification(data.ID);
    const DateTime fireTime = TimeExtensions::GetDateTimeFromTimeSpan(delay);
    // The time is never earlier than a second from now: for a target that is now or has passed,
    // the device gets now plus one second. The log line below still shows the time before this
    // correction.
    const int id = ILocalNotifications::Current()->Send(
        {.Title = Localized(data.TitleLocKey),
         .Text = Localized(data.BodyLocKey),
         .Time = std::max(TimeExtensions::GetTargetLocal(fireTime), DateTime::LocalNow() + Soonest),
         .VanishesWhenTapped = true},
        GetChannelId(data.Channel));
    _tracker.Register(data.ID, std::to_string(id));
    Log::Info(fmt::format("[AndroidNotifications] Scheduled notification - {}: {} @ {}",
                          data.TitleLocKey, data.BodyLocKey, fireTime.ToIso()));
}

void AndroidNotificationsService::TryCancelNotification(const std::string& id) {
    const std::string* platformId = _tracker.Get(id);
    if (!platformId) return;
    int number = 0;
    const char* end = platformId->data() + platformId->size();
    // The whole text has to be a number: "42" is cancelled as 42, while "42x" or an empty text
    // leaves both the device and the tracker as they are.
    const auto read = std::from_chars(platformId->data(), end, number);
    if (read.ec != std::errc() || read.ptr != end) return;
    ILocalNotifications::Current()->Cancel(number);
    _tracker.Unregister(id);
    Log::Info(fmt::format("[AndroidNotifications] Notification \"{}\" has been canceled !", id));
}

void AndroidNotificationsService::CancelNotificationsWithTitle(const std::string& title) {
    // The title is compared with the start of the ids: "daily" also cancels "daily_2". Reminders
    // scheduled with a title only have its key as their id, so they are found this way.
    for (const std::string& id : _tracker.GetIdsWithPrefix(title))
        TryCancelNotification(id);
}

Task<> AndroidNotificationsService::OnRegistered() {
    Log::Info("[AndroidNotifications] Initializing service.");
    try {
        // Channels come first, since each reminder is sent to one by its id.
        CreateChannels();
        Log::Info("[AndroidNotifications] Channels created.");
        Setup();
        Log::Info("[AndroidNotifications] Setup done.");
        // Asks only if the player was never asked; an earlier answer, yes or no, stands.
        if (ILocalNotifications::Current()->Permission() == NotificationPermission::NotRequested)
            co_await RequestPermissionAsync();
    } catch (...) {
        Log::Error("[AndroidNotifications] Error during registration: " +
                   Describe(std::current_exception()));
        // Passed on after logging, so that whoever waits for the registration learns of the
        // failure.
        throw;
    }
    Log::Info(fmt::format("[AndroidNotifications] Permission status is {}",
                          EnumName(ILocalNotifications::Current()->Permission())));
}

void AndroidNotificationsService::SendTestNotification() {
    // Both texts go through the lookup as keys, and one that isn't in the table comes back
    // unchanged and is shown as it stands. The title is also the id, so a second test within the
    // five seconds replaces the first.
    ScheduleNotification("Test Notification", "Notifications are working!",
                         TimeSpan(5 * TimeSpan::TicksPerSecond), ChannelType::DEFAULT);
}

void AndroidNotificationsService::CreateChannels() {
    for (const Channel& channel : Channels) {
        Log::Info(fmt::format("[AndroidNotifications] Registering to channel {}", channel.Id));
        // Caught for each channel, so that one failure stops neither the other channels nor the
        // registration.
        try {
            ILocalNotifications::Current()->RegisterChannel(
                {.Id = channel.Id, .Name = channel.Name, .Description = channel.Description});
        } catch (const std::exception& problem) {
            Log::Error(fmt::format("[AndroidNotifications] Failed to register channel {}: {}",
                                   channel.Id, problem.what()));
        }
    }
}

Task<> AndroidNotificationsService::RequestPermissionAsync() {
    const auto answer = ILocalNotifications::Current()->RequestPermission();
    const double start = Time::RealTime();
    // The answer changes from outside while this looks at it every 100 ms, about 150 times at
    // most. After 15 seconds the registration goes on with the status still Pending, so an
    // unanswered question can't hold up the start for good.
    while (*answer == NotificationPermission::Pending && Time::RealTime() - start < LongestQuestion)
        co_await Delay(100ms);
    Log::Info(fmt::format("[AndroidNotifications] Permission request finished with status {}",
                          EnumName(*answer)));
}

}  // namespace Orvane
