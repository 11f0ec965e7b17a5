#pragma once

#include "game/services/notifications/MobileNotificationsService.h"

namespace Orvane {

/// Only tells the log what it would do, for devices that are not to be disturbed.
class FakeNotificationsService : public MobileNotificationsService {
public:
    using IMobileNotificationsService::ScheduleNotification;
    void ScheduleNotification(const NotificationData& data, Engine::TimeSpan delay) override;
    void TryCancelNotification(const std::string& id) override;
    void CancelNotificationsWithTitle(const std::string& title) override;

    Engine::Task<> OnRegistered() override;
};

}  // namespace Orvane
