#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Vehicle {

/// How a rider keeps his bike in balance. Each has a layer of his animations.
enum class RiderStance { Lean, Balance };
BOOST_DESCRIBE_ENUM(RiderStance, Lean, Balance)

}  // namespace Orvane::Vehicle
