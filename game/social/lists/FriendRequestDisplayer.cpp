/*
 * Answers a friend request through the service. The inherited delete action is overridden to
 * decline the request instead of removing a friend.
 */
#include "game/social/lists/FriendRequestDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendRequestDisplayer);

void FriendRequestDisplayer::AcceptRequest() {
    TellWhenItFails(Service()->AcceptRequest(User().ID));
}

void FriendRequestDisplayer::Delete() {
    TellWhenItFails(Service()->DeclineRequest(User().ID));
}

}  // namespace Orvane::Friends
