#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/records/IGameStateData.h"
#include "game/terms/ChallengeProgressionType.h"
#include "game/terms/ChallengeType.h"

namespace Orvane::GameStateSystem {

/// How far the player's challenges are, and which he has claimed since their last reset.
class ChallengesGameStateData : public IGameStateData {
public:
    using ChallengeType = Challenges::ChallengeType;

    ChallengesGameStateData();

    // By ID.
    Engine::OrderedMap<ChallengeType, Engine::OrderedMap<std::uint16_t, std::uint64_t>>
        ChallengesProgress;
    Engine::OrderedMap<ChallengeType, std::vector<std::uint16_t>> ChallengesClaimed;

    /// Since the last reset.
    bool HasBegun(std::uint16_t id, ChallengeType type) const;
    std::uint64_t GetChallengeProgress(std::uint16_t id, ChallengeType type) const;
    bool IsChallengeCompleted(std::uint16_t id, ChallengeType type,
                              std::uint64_t requiredAmount) const;
    bool IsChallengeClaimed(std::uint16_t id, ChallengeType type) const;
    /// Never before its first progress.
    bool IsChallengeClaimable(std::uint16_t id, ChallengeType type,
                              std::uint64_t requiredAmount) const;
    bool HasAnyClaimableChallenge() const;

    void ProgressChallenge(std::uint16_t id, ChallengeType type,
                           Challenges::ChallengeProgressionType progressionType,
                           std::uint64_t amount);
    /// Begins it anew.
    void ResetChallenge(std::uint16_t id, ChallengeType type, std::uint64_t amount);
    void SetChallengeClaimed(std::uint16_t id, ChallengeType type);
    /// At the end of a day or a season.
    void UpdateChallengesDataAfterReset(ChallengeType type);

private:
    BOOST_DESCRIBE_CLASS(ChallengesGameStateData, (IGameStateData),
                         (ChallengesProgress, ChallengesClaimed), (), ())
};

}  // namespace Orvane::GameStateSystem
