#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What can be owned. The numbers stand in saved inventories.
enum class DataType {
    UNKNOWN,
    PILOT,
    BIKE,
    PART,
    DRINK,
    PROFILE_PICTURE,
    PROFILE_PICTURE_FRAME,
    BOOSTER,
};
BOOST_DESCRIBE_ENUM(DataType, UNKNOWN, PILOT, BIKE, PART, DRINK, PROFILE_PICTURE,
                    PROFILE_PICTURE_FRAME, BOOSTER)

}  // namespace Orvane
