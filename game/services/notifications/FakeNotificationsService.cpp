/*
 * Stands in for the device's notifications by writing each request to the log. It goes through the
 * same setup when registered and also respects whether notifications are enabled, but it tracks no
 * ids.
 */
#include "game/services/notifications/FakeNotificationsService.h"

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace Orvane {

using namespace Engine;

void FakeNotificationsService::ScheduleNotification(const NotificationData& data, TimeSpan delay) {
    if (!AreEnabled()) return;
    // Shows the keys, not the looked-up texts, and the time in UTC.
    Log::Info(fmt::format("[FakeNotifications] Scheduled notification - {}: {} @ {}",
                          data.TitleLocKey, data.BodyLocKey, (DateTime::UtcNow() + delay).ToIso()));
}

void FakeNotificationsService::TryCancelNotification(const std::string& id) {
    // Logged for any id, whether or not something was scheduled under it.
    Log::Info("[FakeNotifications] Cancelling " + id);
}

void FakeNotificationsService::CancelNotificationsWithTitle(const std::string& title) {
    Log::Info("[FakeNotifications] Cancelling all with title " + title);
}

Task<> FakeNotificationsService::OnRegistered() {
    Log::Info("[FakeNotifications] Initializing service.");
    Setup();
    Log::Info("[FakeNotifications] Setup done.");
    Log::Info("[FakeNotifications] Permission status is Granted (Fake)");
    co_return;
}

}  // namespace Orvane
