#pragma once

#include <string>
#include <string_view>

namespace Orvane::Utils::NameUtility {

/// FIRST_RACE_PLAYED becomes "First Race Played".
std::string Beautify(std::string_view rawName);
/// FIRST_RACE_PLAYED becomes "Onboarding.FirstRacePlayed", the name of a text.
std::string Beautify(std::string_view rawName, std::string_view key);

}  // namespace Orvane::Utils::NameUtility
