#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace Orvane::Race {

/// The ways in which a race's main camera looks at a rider.
enum class CameraType : std::int32_t { RACE, THIRD_PERSON, FINISH };
BOOST_DESCRIBE_ENUM(CameraType, RACE, THIRD_PERSON, FINISH)

}  // namespace Orvane::Race
