/*
 * Works out what to search for from a series, a trophy count and a win streak: a target team
 * score, the jitter, and a close and a far trophy window. Everything is computed once in the
 * constructor. The windows' reaches come from lists by series, with a single general value where a
 * list is empty.
 */
#include "game/competition/matchmaking/MatchSearch.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "game/core/utils/ListExtensions.h"

namespace Orvane::Matchmaking {
namespace {

constexpr int LastTunedSerie = 12;

// Series IDs count from 1 and list indices from 0: series 1 gives 0, series 12 and 20 both give
// 11, and an ID of 0 is held at 0.
int TuningIndex(const SerieData& serie) {
    return std::max(0, std::min<int>(serie.ID, LastTunedSerie) - 1);
}

int Reach(const std::vector<std::int32_t>& bySerie, float otherwise, int index) {
    if (bySerie.empty()) return static_cast<int>(otherwise);
    // A short list is used in a circle: with four entries, index 5 reads entry 1.
    return bySerie[static_cast<std::size_t>(index) % bySerie.size()];
}

// Example: a series unlocked at 100 with MaxTrophy 200 and scores from 1000 to 2000 expects 1250
// at 150 trophies, a quarter of the way. Below 100 it stays at 1000, above 300 at 2000. A
// MaxTrophy of 0 is replaced by 1 to avoid dividing by zero.
float ScoreAt(const SerieData& serie, int trophies) {
    const float all = serie.MaxTrophy == 0 ? 1.0f : static_cast<float>(serie.MaxTrophy);
    const float way =
        (static_cast<float>(trophies) - static_cast<float>(serie.TrophyToUnlock)) / all;
    const auto& range = serie.RecommendedTeamScoreRange;
    return std::lerp(static_cast<float>(range.Min), static_cast<float>(range.Max),
                     std::clamp(way, 0.0f, 1.0f));
}

}  // namespace

MatchSearch::MatchSearch(const SerieData& serie, int trophies, int winStreak,
                         const MatchmakingBalancing& balancing) {
    const auto streak = static_cast<float>(winStreak);
    // With an addition of 0.05 and a limit of 0.2, three wins turn a score of 1000 into 1150 and
    // three losses into 850; from four on the change stays at 0.2.
    const float change = std::min(balancing.winStreakTeamScoreAddition * std::abs(streak),
                                  balancing.winStreakTeamScoreLimit);
    SerieScore = ScoreAt(serie, trophies);
    TeamScore = SerieScore * (winStreak >= 0 ? 1 + change : 1 - change);

    const int index = TuningIndex(serie);
    MinJitter = Utils::SafeGet(balancing.teamScoreJitterMinBySerie, index);
    MaxJitter = Utils::SafeGet(balancing.teamScoreJitterMaxBySerie, index);

    const int middle =
        trophies + static_cast<int>(std::min(balancing.winStreakTrophyAddition * streak,
                                             balancing.winStreakTrophyLimit));
    // The windows lie around the shifted middle, not the player's own count: with a middle of 530
    // and reaches of 40 and 60, this one runs from 490 to 590.
    Close = {middle - Reach(balancing.closeRangeMinTrophiesBySerie, balancing.closeRangeMinTrophies,
                            index),
             middle + Reach(balancing.closeRangeMaxTrophiesBySerie, balancing.closeRangeMaxTrophies,
                            index)};
    Far = {
        middle - Reach(balancing.farRangeMinTrophiesBySerie, balancing.farRangeMinTrophies, index),
        middle + Reach(balancing.farRangeMaxTrophiesBySerie, balancing.farRangeMaxTrophies, index)};
}

int TrophiesToAimAt(const SerieData& serie, int mostAdvancedSerieID, int totalTrophies) {
    if (serie.ID >= mostAdvancedSerieID) return totalTrophies;
    // MaxTrophy counts from the unlocking point: unlocked at 100 with 200 to earn, the series ends
    // at 300, even for a player who has 900.
    return static_cast<int>(serie.TrophyToUnlock + serie.MaxTrophy);
}

}  // namespace Orvane::Matchmaking
