#pragma once

#include <optional>

#include "game/services/notifications/IMobileNotificationsService.h"

namespace Orvane::MobileNotificationsData {

/// A reminder that the designers have published; none when there is no such id.
std::optional<NotificationData> GetNotificationData(std::string_view id);

}  // namespace Orvane::MobileNotificationsData
