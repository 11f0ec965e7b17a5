#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::GameStateSystem {

/// A finished season, until its rewards are claimed.
struct SeasonResultData {
    std::int32_t PreviousSeasonNumber = 0;
    std::uint64_t UnspentSeasonCurrency = 0;
    std::uint64_t EarnedSeasonCurrency = 0;
    std::int32_t DailyStreak = 0;
    std::uint32_t TotalRacePlayed = 0;
    std::uint32_t TotalRaceVictories = 0;
    std::uint32_t RacePassTierReached = 0;
    std::uint32_t RacePassBonusBank = 0;  // levels beyond the last one of the pass
    League::LeagueLeaderboardTier PreviousSeasonTier = League::LeagueLeaderboardTier::BOTTOM;
    std::uint16_t PreviousLeagueID = 0;
    std::int32_t PreviousSeasonRank = 0;  // from 0
    std::uint16_t NextLeagueID = 0;       // to which it led
    /// Of those levels, not collected in the season. Older saves don't say, so they pay none twice.
    std::uint32_t UnclaimedWheelTokens = 0;

    /// From 0 to 1.
    float WinRatio() const {
        if (TotalRacePlayed == 0) return 0;
        return static_cast<float>(TotalRaceVictories) / static_cast<float>(TotalRacePlayed);
    }

    BOOST_DESCRIBE_CLASS(SeasonResultData, (),
                         (PreviousSeasonNumber, UnspentSeasonCurrency, EarnedSeasonCurrency,
                          DailyStreak, TotalRacePlayed, TotalRaceVictories, RacePassTierReached,
                          RacePassBonusBank, PreviousSeasonTier, PreviousLeagueID,
                          PreviousSeasonRank, NextLeagueID, UnclaimedWheelTokens),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
