#pragma once

#include "game/services/notifications/MobileNotificationsService.h"

namespace Orvane {

/// Hands the reminders to the device.
class AndroidNotificationsService : public MobileNotificationsService {
public:
    using IMobileNotificationsService::ScheduleNotification;
    void ScheduleNotification(const NotificationData& data, Engine::TimeSpan delay) override;
    void TryCancelNotification(const std::string& id) override;
    void CancelNotificationsWithTitle(const std::string& title) override;

    /// For testers: do notifications arrive?
    void SendTestNotification();

    /// May ask the player for his permission.
    Engine::Task<> OnRegistered() override;

private:
    static void CreateChannels();
    static Engine::Task<> RequestPermissionAsync();
};

}  // namespace Orvane
