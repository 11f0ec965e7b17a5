#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view PILOTS = "PILOTS";
inline constexpr std::string_view BIKEPARTS = "BIKEPARTS";
inline constexpr std::string_view DRINKS = "DRINKS";
inline constexpr std::string_view SHOP_DAILY = "SHOP_DAILY";
inline constexpr std::string_view BOOSTERS = "BOOSTERS";
inline constexpr std::string_view SHOP_BIKES = "SHOP_BIKES";
inline constexpr std::string_view SHOP_DRINKS = "SHOP_DRINKS";
inline constexpr std::string_view SHOP_SOFTCURRENCY = "SHOP_SOFTCURRENCY";
inline constexpr std::string_view SHOP_HARDCURRENCY = "SHOP_HARDCURRENCY";
inline constexpr std::string_view SHOP_SEASON = "SHOP_SEASON";
inline constexpr std::string_view PROGRESSION_DATA = "PROGRESSION_DATA";
inline constexpr std::string_view ONBOARDING_DATAS = "ONBOARDING_DATAS";
inline constexpr std::string_view DROP_RATES = "DROP_RATES";
inline constexpr std::string_view DAILY_REWARD_BOOSTER_LIST = "DAILY_REWARD_BOOSTER_LIST";
inline constexpr std::string_view REWARD_UTILS_DATA = "REWARD_UTILS_DATA";
inline constexpr std::string_view BUDDIES_REWARDS = "BUDDIES_REWARDS";
inline constexpr std::string_view DEFAULT_SAVE_DATA = "DEFAULT_SAVE_DATA";
inline constexpr std::string_view PILOT_BUNDLES = "BUNDLES_PILOT";
inline constexpr std::string_view PART_BUNDLES = "BUNDLES_PART";
inline constexpr std::string_view DRINK_BUNDLES = "BUNDLES_DRINK";
inline constexpr std::string_view SOFT_CURRENCY_BUNDLES = "BUNDLES_SOFT_CURRENCY";
inline constexpr std::string_view HARD_CURRENCY_BUNDLES = "BUNDLES_HARD_CURRENCY";

// Pictures. One picture of a sheet has its name in brackets behind the sheet's address.
inline constexpr std::string_view TEAM_IMAGE_ATLAS = "IMG_ProfilePicture";
inline constexpr std::string_view ATLAS_BIKE_BACKGROUND = "IMG_SHOP_BACKGROUND_BIKE";
inline constexpr std::string_view ATLAS_BIKE_SIDE = "IMG_SIDE_BIKES";
inline constexpr std::string_view ATLAS_BIKE_TEAMS = "IMG_TEAMS";
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_1 = "REWARD_CURRENCY_SOFT_ICON_1";
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_2 = "REWARD_CURRENCY_SOFT_ICON_2";
inline constexpr std::string_view REWARD_CURRENCY_SOFT_ICON_3 = "REWARD_CURRENCY_SOFT_ICON_3";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_1 = "REWARD_CURRENCY_HARD_ICON_1";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_2 = "REWARD_CURRENCY_HARD_ICON_2";
inline constexpr std::string_view REWARD_CURRENCY_HARD_ICON_3 = "REWARD_CURRENCY_HARD_ICON_3";
inline constexpr std::string_view REWARD_MODIFIER_SOFT_ICON = "REWARD_MODIFIER_SOFT_ICON";
inline constexpr std::string_view REWARD_MODIFIER_RP_ICON = "REWARD_MODIFIER_RP_ICON";
inline constexpr std::string_view REWARD_MODIFIER_TROPHY_ICON = "REWARD_MODIFIER_TROPHY_ICON";
inline constexpr std::string_view SEASON_PASS_REWARD_ICON = "SEASON_PASS_REWARD_ICON";
inline constexpr std::string_view REWARD_CURRENCY_WHEEL_SPIN_ICON = "Velomark_SpriteSheet[6]";
inline constexpr std::string_view REWARD_CURRENCY_PREMIUM_WHEEL_SPIN_ICON =
    "Velomark_SpriteSheet[7]";
inline constexpr std::string_view REWARD_CURRENCY_SEASON_ICON = "Velomark_SpriteSheet[5]";

// Files and folders in the data folder; who uses them adds the ending.
inline constexpr std::string_view OFFLINE_PROFILE_DIRECTORY = "OfflineProfile";
inline constexpr std::string_view LOCAL_SAVE_FILE_NAME = "GameData";
inline constexpr std::string_view LOCAL_SAVE_BACKUP_FILE_NAME = "b";
inline constexpr std::string_view LOCAL_SAVE_BACKUP_KEY_FILE_NAME = "b_iv";

// Saved records of the player.
inline constexpr std::string_view GAME_STATE_PLAYER = "GAME_STATE_PLAYER";
inline constexpr std::string_view GAME_STATE_STATS = "GAME_STATE_STATS";
inline constexpr std::string_view GAME_STATE_CURRENCY = "GAME_STATE_CURRENCY";
inline constexpr std::string_view GAME_STATE_INVENTORY = "GAME_STATE_INVENTORY";
inline constexpr std::string_view GAME_STATE_SERIES = "GAME_STATE_SERIES";
inline constexpr std::string_view GAME_STATE_GRAND_PRIX = "GAME_STATE_GRAND_PRIX";
inline constexpr std::string_view GAME_STATE_TEAM = "GAME_STATE_TEAM";
inline constexpr std::string_view GAME_STATE_LEAGUE = "GAME_STATE_LEAGUE";
inline constexpr std::string_view GAME_STATE_CHALLENGES = "GAME_STATE_CHALLENGES";
inline constexpr std::string_view GAME_STATE_DAILY_DATA = "GAME_STATE_DAILY_DATA";
inline constexpr std::string_view GAME_STATE_SEASON = "GAME_STATE_SEASON";
inline constexpr std::string_view GAME_STATE_RACE_PASS = "GAME_STATE_RACE_PASS";
inline constexpr std::string_view GAME_STATE_TEMPORARY_MODIFIERS = "GAME_STATE_TEMPORARY_MODIFIERS";
inline constexpr std::string_view GAME_STATE_BUDDIES = "GAME_STATE_BUDDIES";
inline constexpr std::string_view GAME_STATE_SHOP = "GAME_STATE_SHOP";
inline constexpr std::string_view GAME_STATE_ADMIN = "GAME_STATE_ADMIN";
inline constexpr std::string_view GAME_STATE_RECENT_OPPONENTS = "GAME_STATE_RECENT_OPPONENTS";
inline constexpr std::string_view GAME_STATE_TROPHIES = "GAME_STATE_TROPHIES";
inline constexpr std::string_view GAME_STATE_ID = "GAME_STATE_ID";
inline constexpr std::string_view GAME_STATE_LEAGUE_ID = "GAME_STATE_LEAGUE_ID";

// The string table and keys into it.
inline constexpr std::string_view LOCA_ONBOARDING_KEY = "Onboarding";
inline constexpr std::string_view LOCA_STARTER_BOOSTER = "Booster.Starter";
inline constexpr std::string_view LOCA_REWARD_NEW_BIKE = "Reward.NewBike";
inline constexpr std::string_view LOCA_REWARD_DRINK_BOOST = "Reward.DrinkBoost";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_TROPHY = "TemporaryModifier.Trophy";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_SOFT_CURRENCY =
    "TemporaryModifier.SoftCurrency";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_RACE_POINTS = "TemporaryModifier.RacePoints";
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_TITLE =
    "ErrorMessage.GameStateLoadFailedTitle";
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_MESSAGE =
    "ErrorMessage.GameStateLoadFailedMessage";

}  // namespace Keys
