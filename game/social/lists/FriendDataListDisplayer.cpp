/*
 * Lists the friends in one of three selections, chosen by ListType. The friends signal rebuilds
 * the list; for buddies a change of their record does so too, and reads the rows anew. Once the
 * base has placed the players, the buddies' list matches its empty rows to the open slots and
 * moves them to the end.
 */
#include "game/social/lists/FriendDataListDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/records/BuddiesData.h"
#include "game/records/GameState.h"
#include "game/social/lists/FriendDisplayer.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendDataListDisplayer);

Engine::Task<> FriendDataListDisplayer::Init() {
    Service()->OnFriendListUpdated.Add(*this, &FriendDataListDisplayer::UpdateDisplay);
    if (ListType != ListTypes::BUDDIES) return {};
    // Once, however many services it has followed.
    auto& buddiesChanged = Record<BuddiesData>().OnBecomeDirty;
    buddiesChanged.Remove(*this, &FriendDataListDisplayer::Refresh);
    buddiesChanged.Add(*this, &FriendDataListDisplayer::Refresh);
    return {};
}

std::optional<SocialListDisplayer::Users> FriendDataListDisplayer::Datas() const {
    const Users* const friends = Service()->GetFriends();
    // A null list counts as empty, not as none, so old rows go and the hint for an empty list can
    // appear.
    return friends ? *friends : Users();
}

bool FriendDataListDisplayer::CanDisplay(const UserData& user) const {
    switch (ListType) {
        case ListTypes::BUDDIES:
            return Record<BuddiesData>().IsBuddy(user.ID);
        case ListTypes::ONLINE:
            return user.PresenceData.Availability == Availability::Online;
        case ListTypes::ALL:
            return true;
    }
    return true;
}

Engine::Task<> FriendDataListDisplayer::Display() {
    co_await SocialListDisplayer::Display();
    if (!IsAlive() || ListType != ListTypes::BUDDIES) co_return;
    // A negative number would turn huge as size_t, so it counts as 0.
    const auto free =
        static_cast<std::size_t>(std::max(Record<BuddiesData>().GetBuddiesSlotAvailable(), 0));
    // Only the difference is touched: with 3 places and 1 slot free, two are destroyed; with 1
    // place and 3 free, two are copied.
    while (_freePlaces.size() > free) {
        if (_freePlaces.back()) _freePlaces.back()->Destroy();
        _freePlaces.pop_back();
    }
    while (_freePlaces.size() < free) {
        auto& place = RowTemplate().Copy<DataUserDisplayer>(Container());
        if (auto* const buddy = dynamic_cast<FriendDisplayer*>(&place)) buddy->ToggleEmpty(true);
        _freePlaces.push_back(&place.GetObject());
    }
    for (const auto& place : _freePlaces)
        if (place) place->MoveLast();
}

}  // namespace Orvane::Friends
