#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Challenges {

/// With what he does it. `Any` is an objective of its own, not a wildcard.
enum class ChallengeObjective {
    Any,
    Race,
    Currencies,
    Booster,
    Challenge,
    Pilot,
    Bike,
    Ad,
    Part,
    RacePoints,
    Wheel,
    Boost,
    Rival
};
BOOST_DESCRIBE_ENUM(ChallengeObjective, Any, Race, Currencies, Booster, Challenge, Pilot, Bike, Ad,
                    Part, RacePoints, Wheel, Boost, Rival)

}  // namespace Orvane::Challenges
