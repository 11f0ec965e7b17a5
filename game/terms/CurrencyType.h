#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What the player pays with.
enum class CurrencyType { SOFT, HARD, SEASON, PREMIUM_WHEEL_SPIN };
BOOST_DESCRIBE_ENUM(CurrencyType, SOFT, HARD, SEASON, PREMIUM_WHEEL_SPIN)

}  // namespace Orvane
