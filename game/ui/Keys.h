/*
 * Gives the UI code one place for the names by which it addresses animator triggers and localized
 * texts, so that a name in the data is matched by a single constant here.
 */
#pragma once

#include <string_view>

namespace Keys {

// Triggers of animators.
inline constexpr std::string_view ANIM_SHOW_TRIGGER = "Show";
inline constexpr std::string_view ANIM_HIDE_TRIGGER = "Hide";

// The string table and keys into it.
inline constexpr std::string_view LOCA_GENERIC_COUNTRY = "Generic.Country";
// The text lies under Settings, although the constant is named like the generic ones.
inline constexpr std::string_view LOCA_GENERIC_LANGUAGE = "Settings.Language";
inline constexpr std::string_view LOCA_GENERIC_CANCEL = "Generic.Cancel";
inline constexpr std::string_view LOCA_GENERIC_RETRY = "Generic.Retry";
inline constexpr std::string_view LOCA_GENERIC_QUIT = "Generic.Quit";
inline constexpr std::string_view LOCA_GENERIC_UPDATE = "Generic.Update";
inline constexpr std::string_view LOCA_GENERIC_PTS = "Generic.ShortPoints";

}  // namespace Keys
