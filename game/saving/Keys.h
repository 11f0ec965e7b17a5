#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view DEFAULT_SAVE_DATA = "DEFAULT_SAVE_DATA";

// Files and folders in the data folder; who uses them adds the ending.
inline constexpr std::string_view OFFLINE_PROFILE_DIRECTORY = "OfflineProfile";
inline constexpr std::string_view LOCAL_SAVE_FILE_NAME = "GameData";
inline constexpr std::string_view LOCAL_SAVE_BACKUP_FILE_NAME = "b";
inline constexpr std::string_view LOCAL_SAVE_BACKUP_KEY_FILE_NAME = "b_iv";

// The string table and keys into it.
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_TITLE =
    "ErrorMessage.GameStateLoadFailedTitle";
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_MESSAGE =
    "ErrorMessage.GameStateLoadFailedMessage";

}  // namespace Keys
