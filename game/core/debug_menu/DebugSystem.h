#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// Features that only testers see. Each is on while this device's preference "DEBUG_" and its name
/// is 1.
enum class DebugSystem { FRIENDS, GP, MENU };
BOOST_DESCRIBE_ENUM(DebugSystem, FRIENDS, GP, MENU)

/// Its preference has changed.
struct OnDebugSystemToggle {
    Orvane::DebugSystem DebugSystem;
};

}  // namespace Orvane
