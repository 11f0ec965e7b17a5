#pragma once

#include <boost/describe/enum.hpp>
#include <memory>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Share.h"

namespace Engine::Cloud {

/// Whether the device's user lets the game send him notifications.
enum class NotificationPermission {
    NotRequested,
    Allowed,
    Denied,
    DeniedForGood,
    Pending,
    Blocked,
};
BOOST_DESCRIBE_ENUM(NotificationPermission, NotRequested, Allowed, Denied, DeniedForGood, Pending,
                    Blocked)

/// A kind of notification that the user can switch off by itself.
struct NotificationChannel {
    std::string Id;
    std::string Name;
    std::string Description;
    int Importance = 3;  // 0: none, 2: low, 3: usual, 4: high
    bool HasBadge = false;
    bool HasLights = false;
    bool Vibrates = false;
    bool PassesDoNotDisturb = false;
    bool IsHiddenOnLockScreen = true;
};

struct LocalNotification {
    std::string Title;
    std::string Text;
    DateTime Time;  // local
    bool VanishesWhenTapped = false;
};

/// Reminders that the device shows at their time, whether the game runs or not.
class ILocalNotifications : public Counted {
public:
    /// There is always one. Assign another to replace it.
    static Share<ILocalNotifications>& Current();

    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual NotificationPermission Permission() const = 0;
    /// What it gives changes once the user has answered. Ask it again and again.
    virtual std::shared_ptr<const NotificationPermission> RequestPermission() = 0;

    /// Gives a number that no other notification ever has.
    virtual int Send(const LocalNotification& notification, const std::string& channelId) = 0;
    /// Does nothing when there is none of this number.
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
};

}  // namespace Engine::Cloud
