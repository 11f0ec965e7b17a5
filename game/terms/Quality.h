#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Boosters {

/// What a booster pack is made of: the better, the rarer its cards.
enum class Quality { CHAMPION = -1, SILVER, GOLD, DIAMOND, CARBON, TITANIUM };
BOOST_DESCRIBE_ENUM(Quality, CHAMPION, SILVER, GOLD, DIAMOND, CARBON, TITANIUM)

}  // namespace Orvane::Boosters
