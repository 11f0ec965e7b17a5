/*
 * Declares a component without state of its own, whose methods each raise one popup event.
 */
#pragma once

#include "engine/scene/Component.h"

namespace Orvane::Friends {

/// Asks for the popups of friends and profile, for buttons.
class SocialEventsRequester final : public Engine::Component {
public:
    void RequestAddFriendPopup();
    void RequestBuddiesHelperPopup();
    void RequestDuelRequestPopup();
    void RequestProfileLooksPopup();
    void RequestDeleteProfilePopup();

private:
    // A new request method must be listed here too, as Boost.Describe knows just the members it is
    // given.
    BOOST_DESCRIBE_CLASS(SocialEventsRequester, (Component),
                         (RequestAddFriendPopup, RequestBuddiesHelperPopup, RequestDuelRequestPopup,
                          RequestProfileLooksPopup, RequestDeleteProfilePopup),
                         (), ())
};

}  // namespace Orvane::Friends
