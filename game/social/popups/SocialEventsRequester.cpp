/*
 * Turns calls without arguments, such as those of buttons, into events on the EventBus, so the
 * caller needs no reference to the popup that opens.
 */
#include "game/social/popups/SocialEventsRequester.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/social/popups/SocialEvents.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(SocialEventsRequester);

void SocialEventsRequester::RequestAddFriendPopup() {
    // AddFriendPopup opens on this, and FriendIDEditor also clears its last ID and answer.
    EventBus<AddFriendPopupRequested>::Raise({});
}

void SocialEventsRequester::RequestBuddiesHelperPopup() {
    EventBus<BuddiesHelperPopupRequested>::Raise({});
}

void SocialEventsRequester::RequestDuelRequestPopup() {
    EventBus<DuelRequestPopupRequested>::Raise({});
}

void SocialEventsRequester::RequestProfileLooksPopup() {
    EventBus<ProfileLooksPopupRequested>::Raise({});
}

void SocialEventsRequester::RequestDeleteProfilePopup() {
    EventBus<DeleteProfilePopupRequested>::Raise({});
}

}  // namespace Orvane::Friends
