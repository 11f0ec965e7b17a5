/*
 * Keeps the ID and shows the name from the request that opens the popup, so that Block knows whom
 * to block.
 */
#include "game/social/popups/BlockPlayerPopup.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/social/IFriendService.h"
#include "game/social/TellWhenItFails.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(BlockPlayerPopup);

void BlockPlayerPopup::OnCreated() {
    EventBus<BlockPlayerPopupRequested>::Register(*this, &BlockPlayerPopup::Name);
    SocialPopup::OnCreated();
}

void BlockPlayerPopup::Name(const BlockPlayerPopupRequested& request) {
    _playerID = request.PlayerID;
    _name->Text = request.Name;
}

void BlockPlayerPopup::Block() {
    // The popup closes without waiting for the service; a failure is left to TellWhenItFails.
    Hide();
    TellWhenItFails(
        Service::ServiceLocator::Current().Need<IFriendService>()->BlockUser(_playerID));
}

}  // namespace Orvane::Friends
