/*
 * Feeds the shared list with the blocked users. The service's update signal asks for a rebuild;
 * while the service has null for a list, Datas gives none and the rows stay.
 */
#include "game/social/lists/BlockedPlayersListDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(BlockedPlayersListDisplayer);

Engine::Task<> BlockedPlayersListDisplayer::Init() {
    Service()->OnBlockedUsersUpdated.Add(*this, &BlockedPlayersListDisplayer::UpdateDisplay);
    return {};
}

std::optional<SocialListDisplayer::Users> BlockedPlayersListDisplayer::Datas() const {
    const Users* const blocked = Service()->BlockedUsers();
    return blocked ? std::optional(*blocked) : std::nullopt;
}

}  // namespace Orvane::Friends
