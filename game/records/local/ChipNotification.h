#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace Orvane::LocalSave {

/// What the badges of the menu tell of, as a set of bits.
enum ChipNotification : std::int32_t {
    None = 0,
    NEW_PILOT = 1,
    NEW_PART = 2,
    AVAILABLE_CHALLENGE = 4,
    AVAILABLE_RACE_PASS = 8,
    WHEEL_SPIN_AVAILABLE = 16,
    NEW_DRINK = 32,
    NEW_SOCIAL_REQUEST = 64,
};
BOOST_DESCRIBE_ENUM(ChipNotification, None, NEW_PILOT, NEW_PART, AVAILABLE_CHALLENGE,
                    AVAILABLE_RACE_PASS, WHEEL_SPIN_AVAILABLE, NEW_DRINK, NEW_SOCIAL_REQUEST)

}  // namespace Orvane::LocalSave
