#include "game/social/lists/RecentOpponentsListDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/records/GameState.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(RecentOpponentsListDisplayer);

using GameStateSystem::GameState;

Engine::Task<> RecentOpponentsListDisplayer::Init() {
    const auto service = Service();
    for (Engine::Signal<>* const signal :
         {&service->OnFriendRequestedUsersUpdated, &service->OnFriendListUpdated,
          &service->OnBlockedUsersUpdated})
        signal->Add(*this, &RecentOpponentsListDisplayer::UpdateDisplay);
    return GameState::Current().RecentOpponentsData->EnsureValidity();
}

std::optional<SocialListDisplayer::Users> RecentOpponentsListDisplayer::Datas() const {
    Users users;
    for (const std::string& id : GameState::Current().RecentOpponentsData->RecentOpponentsID)
        users.push_back({.ID = id});
    return users;
}

bool RecentOpponentsListDisplayer::CanDisplay(const UserData& user) const {
    const auto service = Service();
    const Users* const lists[] = {service->UserFriendRequested(), service->GetFriends(),
                                  service->BlockedUsers()};
    return std::ranges::none_of(lists, [&](const Users* list) {
        return list && std::ranges::find(*list, user.ID, &UserData::ID) != list->end();
    });
}

}  // namespace Orvane::Friends
