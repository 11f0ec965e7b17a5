#pragma once

#include "engine/base/Signal.h"
#include "game/boot/notifications/IMobileNotificationsService.h"
#include "game/boot/notifications/MobileNotificationsTracker.h"

namespace Orvane {

/// Hands the reminders to the device. The player's switch for them counts from the next save of the
/// local settings; switching off cancels all, and switching on brings none back.
class AndroidNotificationsService : public IMobileNotificationsService, public Engine::Owner {
public:
    using IMobileNotificationsService::ScheduleNotification;
    void ScheduleNotification(const NotificationData& data, Engine::TimeSpan delay) override;
    void TryCancelNotification(const std::string& id) override;
    void CancelNotificationsWithTitle(const std::string& title) override;

    /// May ask the player for his permission.
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

private:
    static void CreateChannels();
    static Engine::Task<> RequestPermissionAsync();
    void ToggleNotifications();

    MobileNotificationsTracker _tracker;
    bool _notificationsEnabled = true;
    Engine::Subscription _saved;
};

}  // namespace Orvane
