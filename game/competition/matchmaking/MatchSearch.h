#pragma once

#include "game/tables/competition/SerieData.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Matchmaking {

/// Which teams suit a player who wants to race in a series.
struct MatchSearch {
    struct TrophyWindow {
        int Min = 0;
        int Max = 0;
    };

    float SerieScore = 0;  // that the series expects with these trophies
    float TeamScore = 0;   // that a good opponent has
    // Points added to the distance of each opponent from it, so that not always the same ones win.
    float MinJitter = 0;
    float MaxJitter = 0;
    TrophyWindow Close;
    TrophyWindow Far;  // when the close one holds too few

    /// Who has won moves up, who has lost moves down. His own team's score plays no part.
    MatchSearch(const SerieData& serie, int trophies, int winStreak,
                const MatchmakingBalancing& balancing);
};

/// The player's trophies, or where the series ends for who has already gone further: going back
/// must not be the easy way to earn coins.
int TrophiesToAimAt(const SerieData& serie, int mostAdvancedSerieID, int totalTrophies);

}  // namespace Orvane::Matchmaking
