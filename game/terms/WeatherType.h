#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What the sky does during a race.
enum class WeatherType { SUNNY, CLOUDY, LIGHT_RAIN, HEAVY_RAIN };
BOOST_DESCRIBE_ENUM(WeatherType, SUNNY, CLOUDY, LIGHT_RAIN, HEAVY_RAIN)

}  // namespace Orvane
