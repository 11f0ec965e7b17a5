#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view TIPS = "TIPS";
inline constexpr std::string_view RACE_POINTS_TABLE = "RACE_POINTS_TABLE";

// The string table and keys into it.
inline constexpr std::string_view SCENE_ADDRESS_RACE = "Race";
inline constexpr std::string_view SCENE_ADDRESS_QUALIFYING_RESULTS = "UI/QualifyingResults";

}  // namespace Keys
