#pragma once

#include <string_view>

namespace Keys {

// The string table and keys into it.
inline constexpr std::string_view LOCA_GENERIC_WIN = "Generic.Winner";
inline constexpr std::string_view LOCA_GENERIC_DEFEAT = "Generic.Defeat";
inline constexpr std::string_view LOCA_FRONT_TIRE_DEGRADED = "Race.FrontTireDegraded";
inline constexpr std::string_view LOCA_REAR_TIRE_DEGRADED = "Race.RearTireDegraded";
inline constexpr std::string_view LOCA_LAP = "Race.Lap";

}  // namespace Keys
