#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What a bike rolls on, chosen before the start.
enum class TireType { SOFT, MEDIUM, HARD, SOFT_RAIN, MEDIUM_RAIN };
BOOST_DESCRIBE_ENUM(TireType, SOFT, MEDIUM, HARD, SOFT_RAIN, MEDIUM_RAIN)

}  // namespace Orvane
