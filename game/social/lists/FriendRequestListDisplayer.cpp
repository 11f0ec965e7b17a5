/*
 * Shows incoming friend requests and keeps a notification flag in step with them. The base builds
 * the rows; the flag follows afterwards, from the requests read at the start.
 */
#include "game/social/lists/FriendRequestListDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"
#include "game/ui/notifications/ChipNotificationHelper.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendRequestListDisplayer);

Engine::Task<> FriendRequestListDisplayer::Init() {
    Service()->OnFriendRequestsUpdated.Add(*this, &FriendRequestListDisplayer::UpdateDisplay);
    return {};
}

std::optional<SocialListDisplayer::Users> FriendRequestListDisplayer::Datas() const {
    const Users* const requests = Service()->FriendRequests();
    return requests ? std::optional(*requests) : std::nullopt;
}

Engine::Task<> FriendRequestListDisplayer::Display() {
    // Held as a copy, since the service's list can change while the base waits for its rows.
    const std::optional<Users> requests = Datas();
    // Null from the service leaves both rows and flag as they were.
    if (!requests) co_return;
    co_await SocialListDisplayer::Display();
    // All count, also those that can't be shown.
    if (requests->empty()) {
        ChipNotificationHelper::RemoveFlag(LocalSave::NEW_SOCIAL_REQUEST);
    } else {
        ChipNotificationHelper::AddFlag(LocalSave::NEW_SOCIAL_REQUEST);
    }
}

std::string_view FriendRequestListDisplayer::EmptyKey() const {
    const bool takesRequests = Record<LocalData>().FriendRequestsEnabled;
    return takesRequests ? "Social.NoRequests" : "Social.RequestsOff";
}

}  // namespace Orvane::Friends
