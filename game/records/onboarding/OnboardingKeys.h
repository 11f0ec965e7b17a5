#pragma once

#include <string_view>

/// The steps of the tutorial that the program itself asks for. They stand in the settings file.
namespace Orvane::OnboardingKeys {

inline constexpr std::string_view WELCOME = "WELCOME";
inline constexpr std::string_view FIRST_RACE_GRID = "FIRST_RACE_GRID";
inline constexpr std::string_view FIRST_RACE_LAST_PUSH = "FIRST_RACE_LAST_PUSH";
inline constexpr std::string_view FIRST_RACE_LEADERBOARD = "FIRST_RACE_LEADERBOARD";
inline constexpr std::string_view FIRST_RACE_PLAYED = "FIRST_RACE_PLAYED";
inline constexpr std::string_view COLLECTION_RIDER_UPGRADE = "COLLECTION_RIDER_UPGRADE";
/// Until it is completed, the game runs offline.
inline constexpr std::string_view ONBOARDING_COMPLETED = "ONBOARDING_COMPLETED";

}  // namespace Orvane::OnboardingKeys
