#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view MINIMUM_VERSION = "MINIMUM_VERSION";

// The string table and keys into it.
inline constexpr std::string_view LOCA_UPDATE_REQUIRED_TITLE = "Generic.UpdateRequiredTitle";
inline constexpr std::string_view LOCA_UPDATE_REQUIRED_MESSAGE = "Generic.UpdateRequiredMessage";
inline constexpr std::string_view LOCA_ERROR_AUTH_FAILED_TITLE = "ErrorMessage.AuthFailedTitle";
inline constexpr std::string_view LOCA_ERROR_AUTH_FAILED_MESSAGE = "ErrorMessage.AuthFailedMessage";

}  // namespace Keys
