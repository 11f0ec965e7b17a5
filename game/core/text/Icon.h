#pragma once

#include <string>
#include <string_view>

#include "engine/base/Color.h"

/// The small icons that stand inside texts, beside an amount.
namespace Orvane::UI::TextIcons::Icon {

inline constexpr std::string_view Soft = "<sprite=0>";
inline constexpr std::string_view Hard = "<sprite=1>";
inline constexpr std::string_view XP = "<sprite=2>";
inline constexpr std::string_view Trophy = "<sprite=3>";
inline constexpr std::string_view RacePoint = "<sprite=4>";
inline constexpr std::string_view Season = "<sprite=5>";
inline constexpr std::string_view WheelSpin = "<sprite=6>";
inline constexpr std::string_view PremiumWheelSpin = "<sprite=7>";
inline constexpr std::string_view DailyStreak = "<sprite=8>";
inline constexpr std::string_view Arrow = "<sprite=9>";
inline constexpr std::string_view TeamScore = "<sprite=10>";
inline constexpr std::string_view GrandPrixPoint = RacePoint;

/// The icon in the colour of the text around it.
std::string Tint(std::string_view icon);
/// The icon times a colour, whose own alpha doesn't count.
std::string WithColor(std::string_view icon, Engine::Color color, float alpha = 1);

}  // namespace Orvane::UI::TextIcons::Icon
