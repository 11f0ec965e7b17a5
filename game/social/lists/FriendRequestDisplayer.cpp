#include "game/social/lists/FriendRequestDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendRequestDisplayer);

void FriendRequestDisplayer::AcceptRequest() {
    Service()->AcceptRequest(User().ID).Forget("[FRIENDS] accepting a request");
}

void FriendRequestDisplayer::Delete() {
    Service()->DeclineRequest(User().ID).Forget("[FRIENDS] declining a request");
}

}  // namespace Orvane::Friends
