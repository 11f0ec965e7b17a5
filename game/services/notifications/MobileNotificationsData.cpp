/*
 * Looks a reminder up by its id in the published table, which is asked for anew on each call.
 */
#include "game/services/notifications/MobileNotificationsData.h"

#include <algorithm>

#include "game/core/data/DataLoadingHelper.h"

namespace Orvane::MobileNotificationsData {

std::optional<NotificationData> GetNotificationData(std::string_view id) {
    const auto published =
        DataLoadingHelper::LoadData<std::vector<NotificationData>>("NotificationsData");
    // A table that doesn't load and an id that isn't in it look the same to the caller.
    if (!published) return std::nullopt;
    const auto found = std::ranges::find(*published, id, &NotificationData::ID);
    return found == published->end() ? std::nullopt : std::optional(*found);
}

}  // namespace Orvane::MobileNotificationsData
