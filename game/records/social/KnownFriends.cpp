/*
 * Answers from the friend service whether friends are known and who is one, looking the service up
 * anew on each call.
 */
#include "game/records/social/KnownFriends.h"

#include <algorithm>

#include "game/core/service/ServiceLocator.h"
#include "game/records/social/IFriendService.h"

namespace Orvane::Friends {
namespace {

Engine::Share<IFriendService> FriendService() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    return services.Has<IFriendService>() ? services.Get<IFriendService>() : nullptr;
}

}  // namespace

bool KnowsFriends() {
    const auto service = FriendService();
    return !service || service->GetFriends();
}

// A list that is still unknown also gives false, so ask KnowsFriends first before treating
// somebody as a stranger.
bool IsFriend(std::string_view playerID) {
    const auto service = FriendService();
    if (!service) return true;
    const auto* const friends = service->GetFriends();
    return friends && std::ranges::find(*friends, playerID, &UserData::ID) != friends->end();
}

}  // namespace Orvane::Friends
