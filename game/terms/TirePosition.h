#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// Which of a bike's two tyres.
enum class TirePosition { FRONT, REAR };
BOOST_DESCRIBE_ENUM(TirePosition, FRONT, REAR)

}  // namespace Orvane
