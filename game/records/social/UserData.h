#pragma once

#include "game/records/social/PresenceData.h"

namespace Orvane::Friends {

/// A player as lists know him. Two are the same when their IDs are.
struct UserData {
    std::string ID;
    Friends::PresenceData PresenceData;  // of friends only
    std::int64_t Revision = 0;           // of friends: changes with what he lets others read
};

/// A friend on the device's games platform who plays this game, too.
struct ExternalUserData {
    Friends::UserData UserData;
    std::string Name;
};

}  // namespace Orvane::Friends
