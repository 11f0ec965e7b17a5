#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Challenges {

/// Whether an amount comes on top of a challenge's progress or takes its place.
enum class ChallengeProgressionType { INCREMENT, SET };
BOOST_DESCRIBE_ENUM(ChallengeProgressionType, INCREMENT, SET)

}  // namespace Orvane::Challenges
