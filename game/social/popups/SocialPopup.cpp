/*
 * Registers as components the popups that are defined whole in SocialPopup.h.
 */
#include "game/social/popups/SocialPopup.h"

#include "engine/scene/Register.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(AddFriendPopup);
REGISTER_COMPONENT(BuddiesHelperPopup);
REGISTER_COMPONENT(DuelRequestPopup);
REGISTER_COMPONENT(ProfileLooksPopup);
REGISTER_COMPONENT(DeleteProfilePopup);

}  // namespace Orvane::Friends
