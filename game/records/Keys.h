/*
 * Gives names to the fixed texts under which the game looks up remote tables, pictures, saved
 * records and entries of the string table. Most constants hold their own name as text; the two
 * pictures from a sheet and the string table's keys hold something else. The text is what has to
 * match the data outside the code, so a constant can be renamed freely, but another text would no
 * longer find what is stored under the old one. Each is a view of a literal, which lives as long
 * as the program, so it can be passed on and kept without a copy.
 */
#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view PROGRESSION_DATA = "PROGRESSION_DATA";
inline constexpr std::string_view ONBOARDING_DATAS = "ONBOARDING_DATAS";
inline constexpr std::string_view DAILY_REWARD_BOOSTER_LIST = "DAILY_REWARD_BOOSTER_LIST";
inline constexpr std::string_view BUDDIES_REWARDS = "BUDDIES_REWARDS";

// Pictures. One picture of a sheet has its name in brackets behind the sheet's address.
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_1 = "REWARD_CURRENCY_SOFT_ICON_1";
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_2 = "REWARD_CURRENCY_SOFT_ICON_2";
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_3 = "REWARD_CURRENCY_SOFT_ICON_3";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_1 = "REWARD_CURRENCY_HARD_ICON_1";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_2 = "REWARD_CURRENCY_HARD_ICON_2";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_3 = "REWARD_CURRENCY_HARD_ICON_3";
inline constexpr std::string_view REWARD_MODIFIER_SOFT_ICON = "REWARD_MODIFIER_SOFT_ICON";
inline constexpr std::string_view REWARD_MODIFIER_RP_ICON = "REWARD_MODIFIER_RP_ICON";
inline constexpr std::string_view REWARD_MODIFIER_TROPHY_ICON = "REWARD_MODIFIER_TROPHY_ICON";
// Here the text isn't the constant's name: Velomark_SpriteSheet is the sheet's address and 7 the
// picture's name in it. Both have to fit the sheet.
inline constexpr std::string_view REWARD_CURRENCY_PREMIUM_WHEEL_SPIN_ICON =
    "Velomark_SpriteSheet[7]";
// From the same sheet as the wheel spin's icon, so a new address for the sheet has to go into
// both.
inline constexpr std::string_view REWARD_CURRENCY_SEASON_ICON = "Velomark_SpriteSheet[5]";

// Saved records of the player.
inline constexpr std::string_view GAME_STATE_PLAYER = "GAME_STATE_PLAYER";
inline constexpr std::string_view GAME_STATE_STATS = "GAME_STATE_STATS";
inline constexpr std::string_view GAME_STATE_CURRENCY = "GAME_STATE_CURRENCY";
inline constexpr std::string_view GAME_STATE_INVENTORY = "GAME_STATE_INVENTORY";
inline constexpr std::string_view GAME_STATE_SERIES = "GAME_STATE_SERIES";
inline constexpr std::string_view GAME_STATE_GRAND_PRIX = "GAME_STATE_GRAND_PRIX";
inline constexpr std::string_view GAME_STATE_TEAM = "GAME_STATE_TEAM";
// LeagueGameStateData passes this to its base first and GAME_STATE_LEAGUE_ID second. Both are
// plain views, so the compiler would not notice a swap.
inline constexpr std::string_view GAME_STATE_LEAGUE = "GAME_STATE_LEAGUE";
inline constexpr std::string_view GAME_STATE_CHALLENGES = "GAME_STATE_CHALLENGES";
inline constexpr std::string_view GAME_STATE_DAILY_DATA = "GAME_STATE_DAILY_DATA";
inline constexpr std::string_view GAME_STATE_SEASON = "GAME_STATE_SEASON";
inline constexpr std::string_view GAME_STATE_RACE_PASS = "GAME_STATE_RACE_PASS";
inline constexpr std::string_view GAME_STATE_TEMPORARY_MODIFIERS = "GAME_STATE_TEMPORARY_MODIFIERS";
inline constexpr std::string_view GAME_STATE_BUDDIES = "GAME_STATE_BUDDIES";
inline constexpr std::string_view GAME_STATE_RECENT_OPPONENTS = "GAME_STATE_RECENT_OPPONENTS";
inline constexpr std::string_view GAME_STATE_TROPHIES = "GAME_STATE_TROPHIES";
inline constexpr std::string_view GAME_STATE_ID = "GAME_STATE_ID";
inline constexpr std::string_view GAME_STATE_LEAGUE_ID = "GAME_STATE_LEAGUE_ID";

// The string table and keys into it.
inline constexpr std::string_view LOCA_ONBOARDING_KEY = "Onboarding";
// The dot is part of the key. The three modifier texts share what stands before it.
inline constexpr std::string_view LOCA_TEMP_MODIFIER_TROPHY = "TemporaryModifier.Trophy";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_SOFT_CURRENCY =
    "TemporaryModifier.SoftCurrency";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_RACE_POINTS = "TemporaryModifier.RacePoints";

}  // namespace Keys
