#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view WHEEL_SPIN = "WHEEL_SPIN";
inline constexpr std::string_view AD_STREAK_MENU_REWARD = "AD_STREAK_MENU_REWARD";

// The string table and keys into it.
inline constexpr std::string_view LOCA_SHOP_FREE = "Shop.Free";
inline constexpr std::string_view NOTIFICATION_HEADER_DAILY_REWARD =
    "Notifications.FreeRewardHeader";
inline constexpr std::string_view NOTIFICATION_BODY_DAILY_REWARD = "Notifications.FreeRewardBody";

}  // namespace Keys
