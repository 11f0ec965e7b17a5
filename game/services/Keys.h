#pragma once

#include <string_view>

namespace Keys {

// Preferences of this device.
inline constexpr std::string_view NOTIFICATIONS_ENABLED = "NOTIFICATIONS_ENABLED";

}  // namespace Keys
