#pragma once

#include <string>

#include "engine/cloud/IFriends.h"

namespace Orvane::Friends {

using Engine::Cloud::Availability;

/// Whether a player can be reached.
struct PresenceData {
    std::string Id;
    Friends::Availability Availability = Friends::Availability::Unknown;
};

/// What the player is doing, as his friends read it.
struct Activity {
    std::string Status;

    BOOST_DESCRIBE_CLASS(Activity, (), (Status), (), ())
};

}  // namespace Orvane::Friends
