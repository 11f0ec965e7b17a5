/*
 * Turns one report of what the player did into changes of the challenge records: daily and
 * seasonal challenges are gathered into one list, filtered, and handed to a callback that either
 * adds progress or resets it. Both kinds of report share the filter, so claimed and completed
 * challenges are left alone by either.
 */
#include "game/economy/ChallengesService.h"

#include <algorithm>
#include <functional>

#include "game/records/ChallengesGameStateData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/economy/ChallengeDatabases.h"

namespace Orvane::Challenges {
namespace {

using GameStateSystem::ChallengesGameStateData;
using GameStateSystem::GameState;

/// Those that the player is still at and that ask for this.
template <class Count>
void ForEachThatCounts(ChallengeAction action, const ChallengeTarget& target, const Count& count) {
    const auto& state = GameState::Current().ChallengesGameStateData;
    if (!state) return;  // the records are being loaded
    const ChallengesGameStateData& record = *state;
    std::vector<std::shared_ptr<ChallengeData>> challenges =
        ChallengeDailyDatabase::GetInstance()->Items();
    // The seasonal ones go behind the daily ones, so a report reaches the daily challenges first.
    std::ranges::move(ChallengeSeasonDatabase::GetInstance()->Items(),
                      std::back_inserter(challenges));
    for (const std::shared_ptr<ChallengeData>& challenge : challenges) {
        const auto& [id, type] = std::tie(challenge->ID, challenge->Type);
        // A challenge without conditions fits any report with its action and objective, as all_of
        // is true for an empty list; a null condition makes it fit none.
        const bool isMeant =
            challenge->Action == action && challenge->Target.Objective == target.Objective &&
            std::ranges::all_of(challenge->Target.Conditions, [&](const auto& condition) {
                return condition && condition->IsSatisfiedBy(target.Conditions);
            });
        if (isMeant && !record.IsChallengeClaimed(id, type) &&
            !record.IsChallengeCompleted(id, type, challenge->Amount))
            count(record, *challenge);
    }
}

}  // namespace

void ChallengesService::RegisterAction(ChallengeAction action, const ChallengeTarget& target,
                                       std::uint64_t amount,
                                       ChallengeProgressionType progressionType) {
    ForEachThatCounts(
        action, target, [&](const ChallengesGameStateData& record, const ChallengeData& challenge) {
            // The record arrives as const, so the change has to go through Edit.
            Edit(record)->ProgressChallenge(challenge.ID, challenge.Type, progressionType, amount);
        });
}

void ChallengesService::RegisterFailure(ChallengeAction action, const ChallengeTarget& target,
                                        std::uint64_t resetAmount) {
    ForEachThatCounts(
        action, target, [&](const ChallengesGameStateData& record, const ChallengeData& challenge) {
            // Only challenges that want an unbroken run are reset; the rest keep their progress
            // when an attempt fails.
            if (challenge.Consecutive)
                Edit(record)->ResetChallenge(challenge.ID, challenge.Type, resetAmount);
        });
}

}  // namespace Orvane::Challenges
