#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// The six places for parts on a bike.
enum class BikePartType { ENGINE, GEARBOX, BRAKES, SUSPENSION, CHASSIS, ELECTRONICS };
BOOST_DESCRIBE_ENUM(BikePartType, ENGINE, GEARBOX, BRAKES, SUSPENSION, CHASSIS, ELECTRONICS)

}  // namespace Orvane
