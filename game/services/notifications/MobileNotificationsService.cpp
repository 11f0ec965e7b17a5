/*
 * Keeps a copy of the player's switch for reminders and compares it with the stored one at each
 * save of the local settings. Setup has to run first, since it takes the copy and subscribes;
 * OnUnregistered ends the subscription.
 */
#include "game/services/notifications/MobileNotificationsService.h"

#include "engine/cloud/ILocalNotifications.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/ISaveLoadService.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

void IMobileNotificationsService::ScheduleNotification(const NotificationData& data,
                                                       const Engine::DateTime& fireTime) {
    ScheduleNotification(data, TimeExtensions::GetTimeSpanFromDateTime(fireTime));
}

void MobileNotificationsService::Setup() {
    _notificationsEnabled = Settings::SendsNotifications();
    const auto settings = Service::ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    _saved = settings->OnSave.Add(*this, &MobileNotificationsService::ToggleNotifications);
}

void MobileNotificationsService::ToggleNotifications() {
    // Saves come for other settings too, so only a change of the switch goes further.
    if (Settings::SendsNotifications() == _notificationsEnabled) return;
    _notificationsEnabled = Settings::SendsNotifications();
    if (_notificationsEnabled) return;
    Engine::Cloud::ILocalNotifications::Current()->CancelAll();
    // The numbers belong to reminders that were just cancelled, so the tracker must forget them as
    // well.
    _tracker.Clear();
}

Engine::Task<> MobileNotificationsService::OnUnregistered() {
    _saved.Remove();
    co_return;
}

}  // namespace Orvane
