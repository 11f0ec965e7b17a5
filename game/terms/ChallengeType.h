/*
 * Tells daily challenges from those of a season, by reflected names.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Challenges {

enum class ChallengeType { Daily, Season };
BOOST_DESCRIBE_ENUM(ChallengeType, Daily, Season)

}  // namespace Orvane::Challenges
