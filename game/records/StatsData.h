#pragma once

#include <cstdint>
#include <string>

#include "game/records/IGameStateData.h"

namespace Orvane::GameStateSystem {

/// What the player has done so far, in numbers.
class StatsData : public IGameStateData {
public:
    StatsData();

    std::uint32_t SprintsDuelPlayed = 0;
    std::uint32_t SprintsDuelWins = 0;
    std::uint32_t GrandPrixRaced = 0;
    std::uint32_t GrandPrixPodium = 0;
    std::uint32_t GrandPrixWins = 0;
    std::uint32_t TopWinStreak = 0;
    std::int32_t CurrentWinStreak = 0;  // below 0: defeats in a row
    std::uint32_t CardUpgrades = 0;
    std::uint32_t ChallengesCompleted = 0;
    std::uint32_t WheelSpinned = 0;
    std::uint32_t BoosterOpened = 0;
    bool HasJustLost = false;    // and has not been offered anything for it yet
    bool LastResultWin = false;  // kept for older saves

    void RegisterSprintsDuel(bool wonDuel);
    /// Moves the streak as a duel does: whoever hasn't won has lost, even on the podium.
    void RegisterGrandPrix(bool won, bool podium);
    void RegisterCardUpgrade() { Count(&StatsData::CardUpgrades); }
    void RegisterChallengeCompleted() { Count(&StatsData::ChallengesCompleted); }
    void RegisterWheelSpin() { Count(&StatsData::WheelSpinned); }
    void RegisterBoosterOpened() { Count(&StatsData::BoosterOpened); }
    void ResetWinStreak() { CurrentWinStreak = 0; }

    std::string ToString() const;

private:
    void MoveWinStreak(bool won);
    void Count(std::uint32_t StatsData::* counter);

    BOOST_DESCRIBE_CLASS(StatsData, (IGameStateData),
                         (SprintsDuelPlayed, SprintsDuelWins, GrandPrixRaced, GrandPrixPodium,
                          GrandPrixWins, TopWinStreak, CurrentWinStreak, CardUpgrades,
                          ChallengesCompleted, WheelSpinned, BoosterOpened, HasJustLost,
                          LastResultWin),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
