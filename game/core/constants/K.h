#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

/// The numbers that the whole game agrees on.
namespace K {

inline constexpr std::uint32_t MAX_OPPONENTS = 10;  // teams; with the player's own, eleven race
inline constexpr std::uint32_t MAX_STATS_LEVEL = 10;
inline constexpr std::uint32_t MAX_STATS_RIDER = 75;  // the full length of a rider's stat bar
inline constexpr std::uint32_t MAX_STATS_PART = 65;   // the same for a bike part; others use 100
inline constexpr std::uint32_t DEFAULT_PILOT_NUMBER_ID = 22;  // on a bike without rider
inline constexpr std::uint32_t DAILY_REWARD_COUNT = 4;
inline constexpr std::int32_t PLAYERNAME_MAX_CHARACTERS = 16;  // that the input field takes
inline constexpr std::uint32_t LEAGUE_TOP_RANK_COUNT = 5;
inline constexpr float REAL_LIFE_SCALE_FACTOR = 2.35f;  // real metres in one of the game's
inline constexpr float DIFFICULTY_EXPONENT = 20.0f;     // of the AI's choice of tyres
inline constexpr std::uint64_t HARD_CURRENCY_PER_DAILY_STREAK = 5;
inline constexpr std::int32_t PLAYER_NAME_LENGTH =
    PLAYERNAME_MAX_CHARACTERS;                           // to which a new name is cut
inline constexpr float IDLE_TIME_BEFORE_RESET = 120.0f;  // seconds away; then the game restarts
inline constexpr float IDLE_TIME_WHEN_RESET_DISABLED = 1800.0f;  // the same during an advertisement
inline const Engine::DateTime FIRST_SEASON_START_DATE(2026, 6, 29, 0, 0, 0,
                                                      Engine::DateTimeKind::Utc);
inline constexpr std::int32_t SEASON_DURATION_DAYS = 14;
inline constexpr std::uint16_t SPONSOR_COUNT = 6;  // seasons take turns in so many identities

}  // namespace K
