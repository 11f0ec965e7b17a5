#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// How hard a circuit is on tyres and brakes.
enum class IntensityLevel { NEUTRAL, MEDIUM, HIGH, EXTREME };
BOOST_DESCRIBE_ENUM(IntensityLevel, NEUTRAL, MEDIUM, HIGH, EXTREME)

}  // namespace Orvane
