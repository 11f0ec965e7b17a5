#include "game/records/StatsData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

StatsData::StatsData() : IGameStateData(Keys::GAME_STATE_STATS) {}

void StatsData::RegisterSprintsDuel(bool wonDuel) {
    HasJustLost = !wonDuel;
    ++SprintsDuelPlayed;
    if (wonDuel) ++SprintsDuelWins;
    CurrentWinStreak =
        wonDuel ? std::max(CurrentWinStreak, 0) + 1 : std::min(CurrentWinStreak, 0) - 1;
    TopWinStreak =
        std::max(TopWinStreak, static_cast<std::uint32_t>(std::max(CurrentWinStreak, 0)));
    SetDirty();
}

void StatsData::RegisterGrandPrix(bool won, bool podium) {
    ++GrandPrixRaced;
    if (podium) ++GrandPrixPodium;
    if (won) ++GrandPrixWins;
    SetDirty();
}

void StatsData::Count(std::uint32_t& counter) {
    ++counter;
    SetDirty();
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
