#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Teams {

enum class TeamSlot { NONE, PILOT_A, PILOT_B };
BOOST_DESCRIBE_ENUM(TeamSlot, NONE, PILOT_A, PILOT_B)

}  // namespace Orvane::Teams
