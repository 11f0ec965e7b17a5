#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>
#include "game/terms/Country.h"

namespace Orvane::League {

/// Goes with every score, so that a board can show who made it.
struct LeagueLeaderboardMetadata {
    std::string PlayerName;
    Orvane::Country Country{};
    std::uint16_t TeamImageID = 0;
    std::string ProfilePictureAddress;  // the same number, for older versions

    BOOST_DESCRIBE_CLASS(LeagueLeaderboardMetadata, (),
                         (PlayerName, Country, TeamImageID, ProfilePictureAddress), (), ())
};

}  // namespace Orvane::League
