#include "game/social/lists/ExternalFriendsListDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(ExternalFriendsListDisplayer);

// Signing in to the platform changes it, too, and is done on another page: this one looks again
// whenever it opens.
Engine::Task<> ExternalFriendsListDisplayer::Init() {
    FollowStrangers();
    return {};
}

Engine::Task<> ExternalFriendsListDisplayer::Display() {
    const auto found = co_await Service()->GetNotAddedExternalFriends();
    if (!IsAlive()) co_return;
    _users.clear();
    for (const ExternalUserData& each : found)
        _users.push_back(each.UserData);
    co_await SocialListDisplayer::Display();
}

}  // namespace Orvane::Friends
