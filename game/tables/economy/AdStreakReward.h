#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What the player watches advertisements for.
enum class AdStreakReward { MENU, DRINKS, GOLDS };
BOOST_DESCRIBE_ENUM(AdStreakReward, MENU, DRINKS, GOLDS)

}  // namespace Orvane
