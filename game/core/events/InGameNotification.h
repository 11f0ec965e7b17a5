#pragma once

#include <memory>

namespace Orvane::IGNotification {

/// A small notice at the side of the screen.
struct InGameNotification {
    virtual ~InGameNotification() = default;

    float DisplayDuration = 0;  // s between sliding in and out
};

/// Asks for a toast. It waits for a screen that can show it.
struct InGameNotificationRequestedEvent {
    std::shared_ptr<InGameNotification> Notification;
};

}  // namespace Orvane::IGNotification
