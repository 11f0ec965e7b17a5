#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// How seldom a card is drawn.
enum class Rarity { UNKNOWN, COMMON, RARE, EPIC, LEGENDARY };
BOOST_DESCRIBE_ENUM(Rarity, UNKNOWN, COMMON, RARE, EPIC, LEGENDARY)

}  // namespace Orvane
