/*
 * Gives names to the text keys for the end of a season, so that a mistyped name fails to compile
 * where a mistyped key wouldn't. A name needn't resemble its key: LOCA_SEASON_END_PROMOTION holds
 * "Season.NextLeagueMovement", so search for both.
 */
#pragma once

#include <string_view>

namespace Keys {

// The string table and keys into it.
inline constexpr std::string_view LOCA_SEASON_END_PROMOTION = "Season.NextLeagueMovement";
inline constexpr std::string_view LOCA_SEASON_END_STAY = "Season.StayLeague";
inline constexpr std::string_view LOCA_SEASON_PROMOTED = "Season.Promoted";
inline constexpr std::string_view LOCA_SEASON_DEMOTED = "Season.Demoted";
inline constexpr std::string_view LOCA_SEASON_DETAILS_LEAGUE_RANK = "Season.LeagueRank";
inline constexpr std::string_view LOCA_SEASON_DETAILS_WIN = "Season.Win";
inline constexpr std::string_view LOCA_SEASON_DETAILS_WIN_RATIO = "Season.WinRatio";
inline constexpr std::string_view LOCA_SEASON_DETAILS_COLLECTED_POINTS = "Season.CollectedPoints";
inline constexpr std::string_view LOCA_SEASON_DETAILS_UNSPENT_POINTS = "Season.UnspentPoints";
inline constexpr std::string_view LOCA_SEASON_DETAILS_DAILY_STREAKS = "Season.DailyStreaks";
// The key says Racepass, the next one RacePass: a change of case makes it a different key.
inline constexpr std::string_view LOCA_SEASON_DETAILS_RACEPASS_TIER_REACHED =
    "Season.RacepassTierReached";
inline constexpr std::string_view LOCA_SEASON_DETAILS_RACEPASS_BONUS_BANK =
    "Season.RacePassBonusBank";

}  // namespace Keys
