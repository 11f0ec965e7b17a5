#pragma once

#include <boost/describe/enum.hpp>
#include <string>

namespace Orvane::Friends {

enum class Availability { Unknown, Online, Busy, Away, Invisible, Offline };
BOOST_DESCRIBE_ENUM(Availability, Unknown, Online, Busy, Away, Invisible, Offline)

/// Whether a player can be reached.
struct PresenceData {
    std::string Id;
    Friends::Availability Availability = Friends::Availability::Unknown;
};

/// What the player is doing, as his friends read it.
struct Activity {
    std::string Status;
};

}  // namespace Orvane::Friends
