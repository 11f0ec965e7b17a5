/*
 * Gathers fixed names and text keys as constants, so that callers needn't repeat the strings.
 * Being inline, each has one definition however many sources include the header. A string_view
 * doesn't turn into a std::string by itself, so callers that need one must convert it.
 */
#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view REMOTE_CONSTANTS = "REMOTE_CONSTANTS";

// The string table and keys into it.
inline constexpr std::string_view LOCA_TABLE_MAIN = "MainTable";
inline constexpr std::string_view LOCA_COUNTRY_KEY = "Country";
// The constants' names don't always match their keys: LOCA_BRAKES holds "Garage.Braking", and
// LOCA_SUSPENSION the plural "Garage.Suspensions".
inline constexpr std::string_view LOCA_ENGINE = "Garage.Engine";
inline constexpr std::string_view LOCA_BRAKES = "Garage.Braking";
inline constexpr std::string_view LOCA_SUSPENSION = "Garage.Suspensions";
inline constexpr std::string_view LOCA_ELECTRONICS = "Garage.Electronics";
inline constexpr std::string_view LOCA_CHASSIS = "Garage.Chassis";
inline constexpr std::string_view LOCA_GEARBOX = "Garage.Gearbox";
inline constexpr std::string_view LOCA_WEEK = "Generic.Week";
// From here on the keys come in pairs, a title and its message.
inline constexpr std::string_view LOCA_NOINTERNET_TITLE = "Generic.NoInternetTitle";
inline constexpr std::string_view LOCA_NOINTERNET_MESSAGE = "Generic.NoInternetMessage";
inline constexpr std::string_view LOCA_CANT_SAVE_TITLE = "Generic.CantSaveTitle";
inline constexpr std::string_view LOCA_CANT_SAVE_MESSAGE = "Generic.CantSaveMessage";
inline constexpr std::string_view LOCA_ERROR_BOOT_FAILED_TITLE = "ErrorMessage.BootFailedTitle";
inline constexpr std::string_view LOCA_ERROR_BOOT_FAILED_MESSAGE = "ErrorMessage.BootFailedMessage";

}  // namespace Keys
