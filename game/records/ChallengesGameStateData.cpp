/*
 * Keeps how far each challenge has come and which ones have been claimed, by challenge type. An ID
 * enters the progress map with its first progress, and a claim moves it from there to the claimed
 * list, so some queries have to look at both. The amount that a challenge requires isn't stored
 * here: callers pass it in, or it comes from the season or daily database.
 */
#include "game/records/ChallengesGameStateData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/StatsData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/economy/ReportAction.h"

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

// A claim removes the progress entry, so a claimed challenge has to be looked up in the other list
// to count as begun.
bool ChallengesGameStateData::HasBegun(std::uint16_t id, ChallengeType type) const {
    const auto* const progress = ChallengesProgress.Find(type);
    return (progress && progress->Contains(id)) || IsChallengeClaimed(id, type);
}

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

// The entry itself is asked for, because a required amount of 0 would otherwise be met by a
// challenge that was never begun.
bool ChallengesGameStateData::IsChallengeClaimable(std::uint16_t id, ChallengeType type,
                                                   std::uint64_t requiredAmount) const {
    const auto* progress = ChallengesProgress.Find(type);
    return progress && progress->Contains(id) && !IsChallengeClaimed(id, type) &&
           IsChallengeCompleted(id, type, requiredAmount);
}

bool ChallengesGameStateData::HasAnyClaimableChallenge() const {
    for (const auto& [type, progress] : ChallengesProgress)
        for (const auto& [id, amount] : progress) {
            const std::shared_ptr<ChallengeData> challenge =
                type == ChallengeType::Season ? ChallengeSeasonDatabase::GetInstance()->Find(id)
                                              : ChallengeDailyDatabase::GetInstance()->Find(id);
            // Without its data there is no amount to compare with, so the search goes on with the
            // next one.
            if (!challenge) {
                Engine::Log::Warning(
                    fmt::format("Challenge data not found for ID: {} in database of type {}. "
                                "Skipping this challenge.",
                                id, Engine::EnumName(type)));
                continue;
            }
            if (IsChallengeClaimable(id, type, challenge->Amount)) return true;
        }
    return false;
}

// Creates the entry on first use. From 3, an amount of 2 leads to 2 with SET and to 5 with any
// other kind, so SET can also lower it.
void ChallengesGameStateData::ProgressChallenge(std::uint16_t id, ChallengeType type,
                                                ChallengeProgressionType progressionType,
                                                std::uint64_t amount) {
    std::uint64_t& progress = ChallengesProgress[type][id];
    progress = progressionType == ChallengeProgressionType::SET ? amount : progress + amount;
}

void ChallengesGameStateData::ResetChallenge(std::uint16_t id, ChallengeType type,
                                             std::uint64_t amount) {
    ChallengesProgress[type].Set(id, amount);
}

// Meant to run once for a claimable challenge: nothing here checks that, and a second call would
// list its ID twice and report it again. The report goes out last, when the ID has already changed
// lists.
void ChallengesGameStateData::SetChallengeClaimed(std::uint16_t id, ChallengeType type) {
    ChallengesProgress[type].Remove(id);
    ChallengesClaimed[type].push_back(id);
    Edit<StatsData>()->RegisterChallengeCompleted();
    ReportAction(ChallengeAction::Complete, ChallengeObjective::Challenge, 1,
                 {std::make_shared<ChallengeTypeCondition>(type)});
}

// Forgets the progress and claims of this type alone, but resets both databases whichever type it
// is.
void ChallengesGameStateData::UpdateChallengesDataAfterReset(ChallengeType type) {
    ChallengesProgress.Remove(type);
    ChallengesClaimed.Remove(type);
    ChallengeDailyDatabase::Reset();
    ChallengeSeasonDatabase::Reset();
}

}  // namespace Orvane::GameStateSystem
