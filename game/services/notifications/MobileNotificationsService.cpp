#include "game/services/notifications/MobileNotificationsService.h"

#include "engine/base/Preferences.h"
#include "engine/cloud/ILocalNotifications.h"
#include "game/core/constants/Keys.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/local/ISaveLoadService.h"

namespace Orvane {

namespace {

bool IsSwitchedOn() {
    return Engine::Preferences::Shared().Integer(Keys::NOTIFICATIONS_ENABLED, 1) == 1;
}

}  // namespace

void IMobileNotificationsService::ScheduleNotification(const NotificationData& data,
                                                       const Engine::DateTime& fireTime) {
    ScheduleNotification(data, TimeExtensions::GetTimeSpanFromDateTime(fireTime));
}

void MobileNotificationsService::Setup() {
    _notificationsEnabled = IsSwitchedOn();
    const auto settings = Service::ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    _saved = settings->OnSave.Add(*this, &MobileNotificationsService::ToggleNotifications);
}

void MobileNotificationsService::ToggleNotifications() {
    if (IsSwitchedOn() == _notificationsEnabled) return;
    _notificationsEnabled = IsSwitchedOn();
    if (_notificationsEnabled) return;
    Engine::Cloud::ILocalNotifications::Current()->CancelAll();
    _tracker.Clear();
}

Engine::Task<> MobileNotificationsService::OnUnregistered() {
    _saved.Remove();
    co_return;
}

}  // namespace Orvane
