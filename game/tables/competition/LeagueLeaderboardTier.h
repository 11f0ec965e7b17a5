#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::League {

/// A zone of a league's board: what happens to its players at the end of the season.
enum class LeagueLeaderboardTier { UP, MIDDLE, BOTTOM };
BOOST_DESCRIBE_ENUM(LeagueLeaderboardTier, UP, MIDDLE, BOTTOM)

}  // namespace Orvane::League
