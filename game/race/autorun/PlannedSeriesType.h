#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Telemetry::Utils {

/// Which of the player's series a run enters.
enum class PlannedSeriesType { LowestPossible, Random, HighestPossible };
BOOST_DESCRIBE_ENUM(PlannedSeriesType, LowestPossible, Random, HighestPossible)

}  // namespace Orvane::Telemetry::Utils
