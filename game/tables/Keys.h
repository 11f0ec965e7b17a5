/*
 * Gathers the names by which code asks for remote tables, pictures and texts. The card databases
 * return a table name from Key(), and picture loaders build addresses from the sheet names. The
 * views point at literals, which last as long as the program, so they may be kept and returned
 * freely. These texts have to match the data they name, so changing one here alone breaks the
 * lookup.
 */
#pragma once

#include <string_view>

namespace Keys {

// Remote tables and values.
inline constexpr std::string_view PILOTS = "PILOTS";
inline constexpr std::string_view BIKES = "BIKES";
inline constexpr std::string_view BIKEPARTS = "BIKEPARTS";
inline constexpr std::string_view DRINKS = "DRINKS";
inline constexpr std::string_view SEASONS = "SEASONS";
inline constexpr std::string_view SERIES = "SERIES";
inline constexpr std::string_view GRAND_PRIX = "GRAND_PRIX";
inline constexpr std::string_view SERIES_FEATURES = "SERIES_FEATURES";
inline constexpr std::string_view CODEX = "CODEX";
inline constexpr std::string_view TRACKS = "TRACKS";
inline constexpr std::string_view LEAGUES = "LEAGUES";
inline constexpr std::string_view LEAGUES_PARAMS = "LEAGUES_PARAMS";
inline constexpr std::string_view CHALLENGES_DAILY = "CHALLENGES_DAILY";
inline constexpr std::string_view CHALLENGES_SEASON = "CHALLENGES_SEASON";
inline constexpr std::string_view RACE_PASSES = "RACE_PASSES";
inline constexpr std::string_view PREVIOUS_RACE_PASSES = "PREVIOUS_RACE_PASSES";
inline constexpr std::string_view GRAND_PRIX_RACE_PASSES = "GRAND_PRIX_RACE_PASSES";
// The constant and its text differ here: the table is asked for as "BALANCING".
inline constexpr std::string_view BALANCING_DATA = "BALANCING";

// Pictures. One picture of a sheet has its name in brackets behind the sheet's address.
inline constexpr std::string_view TEAM_IMAGE_ATLAS = "IMG_ProfilePicture";
// A sheet's address alone. BikeData adds the picture in brackets, so bike 7 becomes
// "IMG_SIDE_BIKES[7]".
inline constexpr std::string_view ATLAS_BIKE_SIDE = "IMG_SIDE_BIKES";
inline constexpr std::string_view ATLAS_BIKE_TEAMS = "IMG_TEAMS";
// The weather icons are whole addresses with the brackets included, so nothing is to be added to
// them.
inline constexpr std::string_view WEATHER_ICON_SUNNY = "WEATHER_ICON_SUNNY[ICON_WEATHER_SUN]";
inline constexpr std::string_view WEATHER_ICON_CLOUDY = "WEATHER_ICON_CLOUDY[ICON_WEATHER_CLOUD]";
inline constexpr std::string_view WEATHER_ICON_LIGHT_RAIN =
    "WEATHER_ICON_LIGHT_RAIN[ICON_WEATHER_RAIN]";
// Heavy rain takes the picture named for a storm.
inline constexpr std::string_view WEATHER_ICON_HEAVY_RAIN =
    "WEATHER_ICON_HEAVY_RAIN[ICON_WEATHER_STORM]";

// The string table and keys into it.
inline constexpr std::string_view LOCA_GENERIC_NEUTRAL = "Generic.Neutral";
inline constexpr std::string_view LOCA_INTENSITY_MEDIUM = "TireSelection.Medium";
inline constexpr std::string_view LOCA_INTENSITY_HIGH = "TireSelection.High";

}  // namespace Keys
