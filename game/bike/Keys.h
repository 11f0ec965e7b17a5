/*
 * Gives includers one shared, compile-time spelling of each remote stats table's name.
 */
#pragma once

#include <string_view>

namespace Keys {

// Remote tables.
inline constexpr std::string_view BIKE_STATS_CONFIG = "VEHICLESTATSCONFIG";
inline constexpr std::string_view PILOT_STATS_CONFIG = "PILOTSTATSCONFIG";

}  // namespace Keys
