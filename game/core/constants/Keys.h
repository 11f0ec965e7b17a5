/*
 * Holds the fixed strings that name remote tables, pictures, save files, player records, animator
 * triggers, texts and scenes, and declares three lookups from an enum value to a text key. Each
 * constant is a view of a literal, so its text lives as long as the program, and `inline` gives
 * all sources that include it one shared definition. The values have to match names kept
 * elsewhere, which the compiler can't check: renaming a constant is a matter of code alone, but
 * changing its text needs the other side to change too.
 */
#pragma once

#include <cstdint>
#include <string_view>

#include "game/terms/BikePartType.h"
#include "game/terms/Rarity.h"
#include "game/terms/TireType.h"

/// The names by which the game's parts, its stored records and its remote tables find each other.
namespace Keys {

// Remote tables and values.
inline constexpr std::string_view REMOTE_CONSTANTS = "REMOTE_CONSTANTS";
// From here to DEFAULT_SAVE_DATA the value repeats the constant's own name, so one search finds
// both. The constants after that break the pattern.
inline constexpr std::string_view SEASONS = "SEASONS";
// Names have to be compared whole: SERIES also begins SERIES_FEATURES, GRAND_PRIX begins
// GRAND_PRIX_RACE_PASSES, and LEAGUES begins LEAGUES_PARAMS.
inline constexpr std::string_view SERIES = "SERIES";
inline constexpr std::string_view GRAND_PRIX = "GRAND_PRIX";
inline constexpr std::string_view SERIES_FEATURES = "SERIES_FEATURES";
inline constexpr std::string_view CODEX = "CODEX";
inline constexpr std::string_view TRACKS = "TRACKS";
inline constexpr std::string_view BIKES = "BIKES";
inline constexpr std::string_view PILOTS = "PILOTS";
inline constexpr std::string_view BIKEPARTS = "BIKEPARTS";
inline constexpr std::string_view DRINKS = "DRINKS";
inline constexpr std::string_view LEAGUES = "LEAGUES";
inline constexpr std::string_view LEAGUES_PARAMS = "LEAGUES_PARAMS";
inline constexpr std::string_view SHOP_DAILY = "SHOP_DAILY";
inline constexpr std::string_view BOOSTERS = "BOOSTERS";
inline constexpr std::string_view SHOP_BIKES = "SHOP_BIKES";
inline constexpr std::string_view SHOP_DRINKS = "SHOP_DRINKS";
// SOFTCURRENCY is one word here, as is HARDCURRENCY below, but the bundles further down write
// BUNDLES_SOFT_CURRENCY.
inline constexpr std::string_view SHOP_SOFTCURRENCY = "SHOP_SOFTCURRENCY";
inline constexpr std::string_view SHOP_HARDCURRENCY = "SHOP_HARDCURRENCY";
inline constexpr std::string_view CHALLENGES_DAILY = "CHALLENGES_DAILY";
inline constexpr std::string_view SHOP_SEASON = "SHOP_SEASON";
inline constexpr std::string_view CHALLENGES_SEASON = "CHALLENGES_SEASON";
inline constexpr std::string_view PROGRESSION_DATA = "PROGRESSION_DATA";
// Three tables end in RACE_PASSES, so a match by ending would mix this one up with the next two.
inline constexpr std::string_view RACE_PASSES = "RACE_PASSES";
inline constexpr std::string_view PREVIOUS_RACE_PASSES = "PREVIOUS_RACE_PASSES";
inline constexpr std::string_view GRAND_PRIX_RACE_PASSES = "GRAND_PRIX_RACE_PASSES";
inline constexpr std::string_view TIPS = "TIPS";
inline constexpr std::string_view WHEEL_SPIN = "WHEEL_SPIN";
inline constexpr std::string_view AD_STREAK_MENU_REWARD = "AD_STREAK_MENU_REWARD";
inline constexpr std::string_view ONBOARDING_DATAS = "ONBOARDING_DATAS";
inline constexpr std::string_view DROP_RATES = "DROP_RATES";
inline constexpr std::string_view DAILY_REWARD_BOOSTER_LIST = "DAILY_REWARD_BOOSTER_LIST";
inline constexpr std::string_view RACE_POINTS_TABLE = "RACE_POINTS_TABLE";
inline constexpr std::string_view REWARD_UTILS_DATA = "REWARD_UTILS_DATA";
inline constexpr std::string_view MINIMUM_VERSION = "MINIMUM_VERSION";
inline constexpr std::string_view BUDDIES_REWARDS = "BUDDIES_REWARDS";
inline constexpr std::string_view DEFAULT_SAVE_DATA = "DEFAULT_SAVE_DATA";
// The value is plain BALANCING, without the constant's _DATA.
inline constexpr std::string_view BALANCING_DATA = "BALANCING";
// The value says VEHICLE where the constant says BIKE, and like PILOTSTATSCONFIG it has no
// underscores.
inline constexpr std::string_view BIKE_STATS_CONFIG = "VEHICLESTATSCONFIG";
inline constexpr std::string_view PILOT_STATS_CONFIG = "PILOTSTATSCONFIG";
// The five bundle names turn the words round: PILOT_BUNDLES reads BUNDLES_PILOT. The values thus
// share a beginning, the constants an ending.
inline constexpr std::string_view PILOT_BUNDLES = "BUNDLES_PILOT";
inline constexpr std::string_view PART_BUNDLES = "BUNDLES_PART";
inline constexpr std::string_view DRINK_BUNDLES = "BUNDLES_DRINK";
inline constexpr std::string_view SOFT_CURRENCY_BUNDLES = "BUNDLES_SOFT_CURRENCY";
inline constexpr std::string_view HARD_CURRENCY_BUNDLES = "BUNDLES_HARD_CURRENCY";

// Pictures. One picture of a sheet has its name in brackets behind the sheet's address.
inline constexpr std::string_view TEAM_IMAGE_ATLAS = "IMG_ProfilePicture";
// The words stand in another order than in the constant, so search the assets for the value and
// not for the name.
inline constexpr std::string_view ATLAS_BIKE_BACKGROUND = "IMG_SHOP_BACKGROUND_BIKE";
inline constexpr std::string_view ATLAS_BIKE_SIDE = "IMG_SIDE_BIKES";
// Easily confused with TEAM_IMAGE_ATLAS, which is a different address, IMG_ProfilePicture.
inline constexpr std::string_view ATLAS_BIKE_TEAMS = "IMG_TEAMS";
// The four icons from here on have their own names as values, without the IMG_ that the entries
// above begin with.
inline constexpr std::string_view REWARD_MODIFIER_SOFT_ICON = "REWARD_MODIFIER_SOFT_ICON";
inline constexpr std::string_view REWARD_MODIFIER_RP_ICON = "REWARD_MODIFIER_RP_ICON";
inline constexpr std::string_view REWARD_MODIFIER_TROPHY_ICON = "REWARD_MODIFIER_TROPHY_ICON";
inline constexpr std::string_view SEASON_PASS_REWARD_ICON = "SEASON_PASS_REWARD_ICON";

// Files and folders in the data folder; who uses them adds the ending.
inline constexpr std::string_view OFFLINE_PROFILE_DIRECTORY = "OfflineProfile";
// A save written under the old name is not found once this value changes.
inline constexpr std::string_view LOCAL_SAVE_FILE_NAME = "GameData";
// This is also the beginning of the next name, b_iv, so a match by prefix would take one file for
// the other.
inline constexpr std::string_view LOCAL_SAVE_BACKUP_FILE_NAME = "b";
inline constexpr std::string_view LOCAL_SAVE_BACKUP_KEY_FILE_NAME = "b_iv";

// Preferences of this device.
inline constexpr std::string_view NOTIFICATIONS_ENABLED = "NOTIFICATIONS_ENABLED";

// Saved records of the player.
inline constexpr std::string_view GAME_STATE_PLAYER = "GAME_STATE_PLAYER";
// A record is reached by this text. If a value in this group changes, what players have stored
// under the old one stays behind, unless it is moved over.
inline constexpr std::string_view GAME_STATE_STATS = "GAME_STATE_STATS";
inline constexpr std::string_view GAME_STATE_CURRENCY = "GAME_STATE_CURRENCY";
inline constexpr std::string_view GAME_STATE_INVENTORY = "GAME_STATE_INVENTORY";
inline constexpr std::string_view GAME_STATE_SERIES = "GAME_STATE_SERIES";
inline constexpr std::string_view GAME_STATE_GRAND_PRIX = "GAME_STATE_GRAND_PRIX";
inline constexpr std::string_view GAME_STATE_TEAM = "GAME_STATE_TEAM";
// Also the beginning of GAME_STATE_LEAGUE_ID, which is a key of its own.
inline constexpr std::string_view GAME_STATE_LEAGUE = "GAME_STATE_LEAGUE";
inline constexpr std::string_view GAME_STATE_CHALLENGES = "GAME_STATE_CHALLENGES";
inline constexpr std::string_view GAME_STATE_DAILY_DATA = "GAME_STATE_DAILY_DATA";
inline constexpr std::string_view GAME_STATE_SEASON = "GAME_STATE_SEASON";
// Singular here, while the remote table is RACE_PASSES; GAME_STATE_SEASON and SEASONS differ in
// the same way.
inline constexpr std::string_view GAME_STATE_RACE_PASS = "GAME_STATE_RACE_PASS";
inline constexpr std::string_view GAME_STATE_TEMPORARY_MODIFIERS = "GAME_STATE_TEMPORARY_MODIFIERS";
inline constexpr std::string_view GAME_STATE_BUDDIES = "GAME_STATE_BUDDIES";
inline constexpr std::string_view GAME_STATE_SHOP = "GAME_STATE_SHOP";
inline constexpr std::string_view GAME_STATE_ADMIN = "GAME_STATE_ADMIN";
inline constexpr std::string_view GAME_STATE_RECENT_OPPONENTS = "GAME_STATE_RECENT_OPPONENTS";
inline constexpr std::string_view GAME_STATE_TROPHIES = "GAME_STATE_TROPHIES";
inline constexpr std::string_view GAME_STATE_ID = "GAME_STATE_ID";
inline constexpr std::string_view GAME_STATE_LEAGUE_ID = "GAME_STATE_LEAGUE_ID";
// The one key in this group without GAME_STATE_ in front, so code that picks records by that
// prefix would pass it by.
inline constexpr std::string_view SOCIAL_ID = "SOCIAL_ID";

// Triggers of animators.
inline constexpr std::string_view ANIM_SHOW_TRIGGER = "Show";
// Both triggers are written with one capital, unlike their constants, and the animator's side has
// to spell them alike.
inline constexpr std::string_view ANIM_HIDE_TRIGGER = "Hide";

// The string table and keys into it.
inline constexpr std::string_view LOCA_TABLE_MAIN = "MainTable";
// Country and Onboarding are bare words, while the other text keys in this group have the form
// Group.Name.
inline constexpr std::string_view LOCA_COUNTRY_KEY = "Country";
inline constexpr std::string_view LOCA_ONBOARDING_KEY = "Onboarding";
// Already a full key: putting LOCA_ONBOARDING_KEY in front of it would double the first part.
inline constexpr std::string_view LOCA_ONBOARDING_DEFAULT_ACTION = "Onboarding.TapToContinue";
inline constexpr std::string_view LOCA_GENERIC_WIN = "Generic.Winner";
inline constexpr std::string_view LOCA_GENERIC_DEFEAT = "Generic.Defeat";
inline constexpr std::string_view LOCA_GENERIC_COUNTRY = "Generic.Country";
// GENERIC in the constant's name, but the text is filed under Settings.
inline constexpr std::string_view LOCA_GENERIC_LANGUAGE = "Settings.Language";
inline constexpr std::string_view LOCA_GENERIC_CANCEL = "Generic.Cancel";
inline constexpr std::string_view LOCA_GENERIC_RETRY = "Generic.Retry";
inline constexpr std::string_view LOCA_GENERIC_QUIT = "Generic.Quit";
inline constexpr std::string_view LOCA_GENERIC_UPDATE = "Generic.Update";
inline constexpr std::string_view LOCA_GENERIC_NEUTRAL = "Generic.Neutral";
// Filed under TireSelection, not under a group for intensity. Only a medium and a high key are
// defined here.
inline constexpr std::string_view LOCA_INTENSITY_MEDIUM = "TireSelection.Medium";
inline constexpr std::string_view LOCA_INTENSITY_HIGH = "TireSelection.High";
inline constexpr std::string_view LOCA_SHOP_FREE = "Shop.Free";
inline constexpr std::string_view LOCA_GENERIC_PTS = "Generic.ShortPoints";
inline constexpr std::string_view LOCA_STARTER_BOOSTER = "Booster.Starter";
// The six part names from here to LOCA_GEARBOX fill PartKeys in Keys.cpp, which lists them in
// another order, that of the enum's numbers. None may be empty: GetBikePartTypeLocaKey takes an
// empty key for an unknown type and throws.
inline constexpr std::string_view LOCA_ENGINE = "Garage.Engine";
// The key says Braking, not Brakes, and the next one has a plural, Suspensions, where its constant
// has none.
inline constexpr std::string_view LOCA_BRAKES = "Garage.Braking";
inline constexpr std::string_view LOCA_SUSPENSION = "Garage.Suspensions";
inline constexpr std::string_view LOCA_ELECTRONICS = "Garage.Electronics";
inline constexpr std::string_view LOCA_CHASSIS = "Garage.Chassis";
inline constexpr std::string_view LOCA_GEARBOX = "Garage.Gearbox";
inline constexpr std::string_view LOCA_FRONT_TIRE_DEGRADED = "Race.FrontTireDegraded";
inline constexpr std::string_view LOCA_REAR_TIRE_DEGRADED = "Race.RearTireDegraded";
inline constexpr std::string_view LOCA_LAP = "Race.Lap";
// The key speaks of a movement between leagues, not of a promotion; Season.Promoted below is a
// separate text.
inline constexpr std::string_view LOCA_SEASON_END_PROMOTION = "Season.NextLeagueMovement";
inline constexpr std::string_view LOCA_SEASON_END_STAY = "Season.StayLeague";
inline constexpr std::string_view LOCA_SEASON_PROMOTED = "Season.Promoted";
inline constexpr std::string_view LOCA_SEASON_DEMOTED = "Season.Demoted";
inline constexpr std::string_view LOCA_REWARD_NEW_BIKE = "Reward.NewBike";
inline constexpr std::string_view LOCA_REWARD_DRINK_BOOST = "Reward.DrinkBoost";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_TROPHY = "TemporaryModifier.Trophy";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_SOFT_CURRENCY =
    "TemporaryModifier.SoftCurrency";
inline constexpr std::string_view LOCA_TEMP_MODIFIER_RACE_POINTS = "TemporaryModifier.RacePoints";
inline constexpr std::string_view LOCA_SEASON_DETAILS_LEAGUE_RANK = "Season.LeagueRank";
inline constexpr std::string_view LOCA_SEASON_DETAILS_WIN = "Season.Win";
inline constexpr std::string_view LOCA_SEASON_DETAILS_WIN_RATIO = "Season.WinRatio";
inline constexpr std::string_view LOCA_SEASON_DETAILS_COLLECTED_POINTS = "Season.CollectedPoints";
inline constexpr std::string_view LOCA_SEASON_DETAILS_UNSPENT_POINTS = "Season.UnspentPoints";
inline constexpr std::string_view LOCA_SEASON_DETAILS_DAILY_STREAKS = "Season.DailyStreaks";
// Racepass has a small p here, but the next key writes RacePass. Evening out the spelling in code
// alone would break the match with the table.
inline constexpr std::string_view LOCA_SEASON_DETAILS_RACEPASS_TIER_REACHED =
    "Season.RacepassTierReached";
inline constexpr std::string_view LOCA_SEASON_DETAILS_RACEPASS_BONUS_BANK =
    "Season.RacePassBonusBank";
inline constexpr std::string_view LOCA_WEEK = "Generic.Week";
// Six pairs of a title and a message start here. The first three are filed under Generic, the last
// three under ErrorMessage.
inline constexpr std::string_view LOCA_NOINTERNET_TITLE = "Generic.NoInternetTitle";
inline constexpr std::string_view LOCA_NOINTERNET_MESSAGE = "Generic.NoInternetMessage";
inline constexpr std::string_view LOCA_CANT_SAVE_TITLE = "Generic.CantSaveTitle";
inline constexpr std::string_view LOCA_CANT_SAVE_MESSAGE = "Generic.CantSaveMessage";
inline constexpr std::string_view LOCA_UPDATE_REQUIRED_TITLE = "Generic.UpdateRequiredTitle";
inline constexpr std::string_view LOCA_UPDATE_REQUIRED_MESSAGE = "Generic.UpdateRequiredMessage";
inline constexpr std::string_view LOCA_ERROR_BOOT_FAILED_TITLE = "ErrorMessage.BootFailedTitle";
inline constexpr std::string_view LOCA_ERROR_BOOT_FAILED_MESSAGE = "ErrorMessage.BootFailedMessage";
inline constexpr std::string_view LOCA_ERROR_AUTH_FAILED_TITLE = "ErrorMessage.AuthFailedTitle";
inline constexpr std::string_view LOCA_ERROR_AUTH_FAILED_MESSAGE = "ErrorMessage.AuthFailedMessage";
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_TITLE =
    "ErrorMessage.GameStateLoadFailedTitle";
inline constexpr std::string_view LOCA_ERROR_GAMESTATE_LOAD_FAILED_MESSAGE =
    "ErrorMessage.GameStateLoadFailedMessage";
inline constexpr std::string_view LOCA_SOCIAL_REQUEST_SUCCESS = "Social.RequestSuccess";
inline constexpr std::string_view LOCA_SOCIAL_REQUEST_ERROR = "Social.RequestError";
// Notifications come as pairs too, of a header and a body. DAILY_REWARD in the constants is
// FreeReward in the keys.
inline constexpr std::string_view NOTIFICATION_HEADER_DAILY_REWARD =
    "Notifications.FreeRewardHeader";
inline constexpr std::string_view NOTIFICATION_BODY_DAILY_REWARD = "Notifications.FreeRewardBody";
// END and START in the constants become Ending and Starting in the keys.
inline constexpr std::string_view NOTIFICATION_HEADER_SEASON_END =
    "Notifications.SeasonEndingHeader";
inline constexpr std::string_view NOTIFICATION_BODY_SEASON_END = "Notifications.SeasonEndingBody";
inline constexpr std::string_view NOTIFICATION_HEADER_SEASON_START =
    "Notifications.SeasonStartingHeader";
inline constexpr std::string_view NOTIFICATION_BODY_SEASON_START =
    "Notifications.SeasonStartingBody";

// Addresses of scenes, not text keys, although keys such as Race.Lap begin with the same word. The
// UI/ of the next one is part of its address.
inline constexpr std::string_view SCENE_ADDRESS_RACE = "Race";
inline constexpr std::string_view SCENE_ADDRESS_QUALIFYING_RESULTS = "UI/QualifyingResults";

// The key of the text that names a value to the player.

/// Throws for anything that is no part type.
std::string_view GetBikePartTypeLocaKey(Orvane::BikePartType type);
/// Empty for an unknown rarity.
std::string_view GetRarityLocaKey(Orvane::Rarity rarity);
/// Rain tyres read as the dry ones of their hardness.
std::string_view GetTireTypeKey(Orvane::TireType type);

}  // namespace Keys
