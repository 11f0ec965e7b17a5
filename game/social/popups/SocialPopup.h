/*
 * Ties each popup to one event type: SocialPopup registers with the EventBus for RequestEvent when
 * it is created, and Open runs when that event is raised. The derived classes here add nothing but
 * the event they answer to, so another plain popup needs an event struct, a class here and a
 * REGISTER_COMPONENT line.
 */
#pragma once

#include "game/core/events/EventBus.h"
#include "game/social/popups/SocialEvents.h"
#include "game/ui/popups/Popup.h"

namespace Orvane::Friends {

/// Opens when its event asks for it.
template <class RequestEvent>
class SocialPopup : public Popup {
public:
    // An override must call this one too, as BlockPlayerPopup does, or the event no longer opens
    // the popup.
    void OnCreated() override {
        EventBus<RequestEvent>::Register(*this, [this] { Open(); });
    }

private:
    BOOST_DESCRIBE_CLASS(SocialPopup, (Popup), (), (), ())
};

class AddFriendPopup final : public SocialPopup<AddFriendPopupRequested> {
    BOOST_DESCRIBE_CLASS(AddFriendPopup, (SocialPopup<AddFriendPopupRequested>), (), (), ())
};

/// How buddies work.
class BuddiesHelperPopup final : public SocialPopup<BuddiesHelperPopupRequested> {
    BOOST_DESCRIBE_CLASS(BuddiesHelperPopup, (SocialPopup<BuddiesHelperPopupRequested>), (), (), ())
};

class DuelRequestPopup final : public SocialPopup<DuelRequestPopupRequested> {
    BOOST_DESCRIBE_CLASS(DuelRequestPopup, (SocialPopup<DuelRequestPopupRequested>), (), (), ())
};

/// The player's picture and its frame.
class ProfileLooksPopup final : public SocialPopup<ProfileLooksPopupRequested> {
    BOOST_DESCRIBE_CLASS(ProfileLooksPopup, (SocialPopup<ProfileLooksPopupRequested>), (), (), ())
};

class DeleteProfilePopup final : public SocialPopup<DeleteProfilePopupRequested> {
    BOOST_DESCRIBE_CLASS(DeleteProfilePopup, (SocialPopup<DeleteProfilePopupRequested>), (), (), ())
};

}  // namespace Orvane::Friends
