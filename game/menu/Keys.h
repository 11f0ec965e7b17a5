/*
 * Holds the keys under which the onboarding prompt and the season's notifications stand in the
 * string table, so that users of a text share one spelling of its key.
 */
#pragma once

#include <string_view>

namespace Keys {

// The string table and keys into it.
inline constexpr std::string_view LOCA_ONBOARDING_DEFAULT_ACTION = "Onboarding.TapToContinue";
inline constexpr std::string_view NOTIFICATION_HEADER_SEASON_END =
    "Notifications.SeasonEndingHeader";
inline constexpr std::string_view NOTIFICATION_BODY_SEASON_END = "Notifications.SeasonEndingBody";
inline constexpr std::string_view NOTIFICATION_HEADER_SEASON_START =
    "Notifications.SeasonStartingHeader";
inline constexpr std::string_view NOTIFICATION_BODY_SEASON_START =
    "Notifications.SeasonStartingBody";

}  // namespace Keys
