#include "game/records/ChallengesGameStateData.h"

#include <algorithm>

#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/StatsData.h"
#include "game/records/economy/ReportAction.h"
#include "game/tables/economy/ChallengeDatabases.h"

namespace Orvane::GameStateSystem {

using Challenges::ChallengeAction;
using Challenges::ChallengeDailyDatabase;
using Challenges::ChallengeData;
using Challenges::ChallengeObjective;
using Challenges::ChallengeProgressionType;
using Challenges::ChallengeSeasonDatabase;
using Challenges::ChallengeType;
using Challenges::ChallengeTypeCondition;

ChallengesGameStateData::ChallengesGameStateData() : IGameStateData(Keys::GAME_STATE_CHALLENGES) {}

std::uint64_t ChallengesGameStateData::GetChallengeProgress(std::uint16_t id,
                                                            ChallengeType type) const {
    const auto* progress = ChallengesProgress.Find(type);
    return progress ? progress->ValueOr(id, 0) : 0;
}

bool ChallengesGameStateData::IsChallengeCompleted(std::uint16_t id, ChallengeType type,
                                                   std::uint64_t requiredAmount) const {
    return GetChallengeProgress(id, type) >= requiredAmount;
}

bool ChallengesGameStateData::IsChallengeClaimed(std::uint16_t id, ChallengeType type) const {
    const auto* claimed = ChallengesClaimed.Find(type);
    return claimed && std::ranges::find(*claimed, id) != claimed->end();
}

bool ChallengesGameStateData::IsChallengeClaimable(std::uint16_t id, ChallengeType type,
                                                   std::uint64_t requiredAmount) const {
    const auto* progress = ChallengesProgress.Find(type);
    return progress && progress->Contains(id) && !IsChallengeClaimed(id, type) &&
           IsChallengeCompleted(id, type, requiredAmount);
}

bool ChallengesGameStateData::HasAnyClaimableChallenge() const {
    const auto isClaimable = [&](const std::shared_ptr<ChallengeData>& challenge) {
        return IsChallengeClaimable(challenge->ID, challenge->Type, challenge->Amount);
    };
    return std::ranges::any_of(ChallengeDailyDatabase::GetInstance()->Items(), isClaimable) ||
           std::ranges::any_of(ChallengeSeasonDatabase::GetInstance()->Items(), isClaimable);
}

void ChallengesGameStateData::ProgressChallenge(std::uint16_t id, ChallengeType type,
                                                ChallengeProgressionType progressionType,
                                                std::uint64_t amount) const {
    Change(*this, [&](auto& self) {
        std::uint64_t& progress = self.ChallengesProgress[type][id];
        progress = progressionType == ChallengeProgressionType::SET ? amount : progress + amount;
    });
}

void ChallengesGameStateData::ResetChallenge(std::uint16_t id, ChallengeType type,
                                             std::uint64_t amount) const {
    Change(*this, [&](auto& self) { self.ChallengesProgress[type].Set(id, amount); });
}

void ChallengesGameStateData::SetChallengeClaimed(std::uint16_t id, ChallengeType type) const {
    Change(*this, [&](auto& self) {
        self.ChallengesProgress[type].Remove(id);
        self.ChallengesClaimed[type].push_back(id);
        Record<StatsData>().RegisterChallengeCompleted();
        ReportAction(ChallengeAction::Complete, ChallengeObjective::Challenge, 1,
                     {std::make_shared<ChallengeTypeCondition>(type)});
    });
}

void ChallengesGameStateData::UpdateChallengesDataAfterReset(ChallengeType type) const {
    Change(*this, [&](auto& self) {
        self.ChallengesProgress.Remove(type);
        self.ChallengesClaimed.Remove(type);
    });
}

}  // namespace Orvane::GameStateSystem
