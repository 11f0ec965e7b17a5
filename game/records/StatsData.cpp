/*
 * Counts what the player has done and follows his run of wins or defeats. Duels and Grand Prix
 * share one signed streak, so a result in either can end a run from the other.
 */
#include "game/records/StatsData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/records/Keys.h"

namespace Orvane::GameStateSystem {

StatsData::StatsData() : IGameStateData(Keys::GAME_STATE_STATS) {}

void StatsData::RegisterSprintsDuel(bool wonDuel) {
    // Set by duels only: a lost Grand Prix leaves it as it was.
    HasJustLost = !wonDuel;
    ++SprintsDuelPlayed;
    if (wonDuel) ++SprintsDuelWins;
    MoveWinStreak(wonDuel);
}

void StatsData::RegisterGrandPrix(bool won, bool podium) {
    ++GrandPrixRaced;
    if (podium) ++GrandPrixPodium;
    if (won) ++GrandPrixWins;
    MoveWinStreak(won);
}

void StatsData::MoveWinStreak(bool won) {
    std::int32_t& streak = CurrentWinStreak;
    // A change of sides starts afresh from 0: after 3 wins a defeat gives -1, and after 2 defeats
    // a win gives 1.
    streak = won ? std::max(streak, 0) + 1 : std::min(streak, 0) - 1;
    // Clamped before the cast, because -1 as an unsigned number would become the top streak for
    // good.
    TopWinStreak = std::max(TopWinStreak, static_cast<std::uint32_t>(std::max(streak, 0)));
}

void StatsData::Count(std::uint32_t StatsData::* counter) {
    ++(this->*counter);
}

std::string StatsData::ToString() const {
    return fmt::format(
        "[STATS DATA]\nSprints Duel Played: {}\nSprints Duel Wins: {}\nGrand Prix Raced: {}\n"
        "Grand Prix Podium: {}\nGrand Prix Wins: {}\nTop Win Streak: {}\nCurrent Win Streak: {}\n"
        "Card Upgrades: {}\nChallenges Completed: {}\nWheel Spinned: {}\nBoosters Opened: {}",
        SprintsDuelPlayed, SprintsDuelWins, GrandPrixRaced, GrandPrixPodium, GrandPrixWins,
        TopWinStreak, CurrentWinStreak, CardUpgrades, ChallengesCompleted, WheelSpinned,
        BoosterOpened);
}

}  // namespace Orvane::GameStateSystem
