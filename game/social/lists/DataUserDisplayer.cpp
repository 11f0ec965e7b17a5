#include "game/social/lists/DataUserDisplayer.h"

#include "engine/scene/Register.h"
#include "game/competition/leagues/OnPlayerComparisonRequested.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/social/OthersName.h"
#include "game/social/popups/SocialEvents.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(DataUserDisplayer);

using namespace Engine;

Task<> DataUserDisplayer::Load(UserData userData, Share<GameStateSystem::PlayerData> playerData) {
    Debugger::OrvaneLogger::Log("[FRIENDS] Loading data from User ID: " + userData.ID);
    _userData = std::move(userData);
    const Share<Picture> picture = co_await playerData->GetProfilePictureSpriteAsync();
    if (!IsAlive()) co_return;
    if (_profilePicture) _profilePicture->Sprite = picture;
    if (_countryFlag) _countryFlag->Sprite = playerData->GetCountryFlagSprite();
    if (_username) _username->Text = OthersName(playerData->Name);
}

Share<IFriendService> DataUserDisplayer::Service() {
    return Service::ServiceLocator::Current().Need<IFriendService>();
}

void DataUserDisplayer::Invite() {
    TellWhenItFails(Service()->SendFriendRequest(_userData.ID));
}

void DataUserDisplayer::Block() {
    EventBus<BlockPlayerPopupRequested>::Raise(
        {.PlayerID = _userData.ID, .Name = _username ? _username->Text : ""});
}

void DataUserDisplayer::Unblock() {
    TellWhenItFails(Service()->UnblockUser(_userData.ID));
}

void DataUserDisplayer::Delete() {
    TellWhenItFails(Service()->RemoveFriend(_userData.ID));
}

void DataUserDisplayer::Compare() {
    if (!_userData.ID.empty())
        EventBus<OnPlayerComparisonRequested>::Raise({.PlayerID = _userData.ID, .LeagueID = {}});
}

}  // namespace Orvane::Friends
