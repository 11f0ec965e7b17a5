#pragma once

#include <string_view>

namespace Keys {

// Saved records of the player.
inline constexpr std::string_view SOCIAL_ID = "SOCIAL_ID";

// The string table and keys into it.
inline constexpr std::string_view LOCA_SOCIAL_REQUEST_SUCCESS = "Social.RequestSuccess";
inline constexpr std::string_view LOCA_SOCIAL_REQUEST_ERROR = "Social.RequestError";

}  // namespace Keys
