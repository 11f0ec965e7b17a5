/*
 * Claims a challenge by handing Economy::Book the mark in the record, a way to undo it, and the
 * coins. A due daily reset runs first, then the check whether the challenge can be claimed, then
 * the booking; the report follows only a successful one.
 */
#include "game/economy/challenges/ClaimChallenge.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"
#include "game/economy/Book.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/ProgressReport.h"
#include "game/rewards/StaticCurrencyReward.h"

namespace Orvane::Challenges {

bool ClaimChallenge(std::shared_ptr<const ChallengeData> challenge) {
    // Must precede the check, or progress from before a due reset could still count.
    DailyData::ResetDataIfNeeded();
    // Both names refer into the challenge, and the lambdas below borrow them, so those may run
    // only while this call lasts.
    const auto& [id, type] = std::tie(challenge->ID, challenge->Type);
    const GameStateSystem::ChallengesGameStateData& record = Record<ChallengesGameStateData>();
    if (!record.IsChallengeClaimable(id, type, challenge->Amount)) return false;
    const bool isBooked = Economy::Book({
        .Name = fmt::format("{} challenge {}", Engine::EnumName(type), id),
        .Take =
            [&] {
                Edit<ChallengesGameStateData>()->SetChallengeClaimed(id, type);
                return true;
            },
        // It may have counted for others, too.
        .GiveBack =
            [&, progress = record.ChallengesProgress, claimed = record.ChallengesClaimed] {
                // The two captured values are copies made before Take runs. Reading them through
                // the record at this point would return the state that is to be undone.
                Edit<ChallengesGameStateData> challenges;
                challenges->ChallengesProgress = progress;
                challenges->ChallengesClaimed = claimed;
            },
        .Reward = std::make_shared<RewardSystem::StaticCurrencyReward>(
            CurrencyType::SEASON, static_cast<std::uint32_t>(challenge->ChallengeCoinsAmount)),
        .IsShown = false,
    });
    if (isBooked)
        GameStateSystem::ReportWithSerie("ChallengeCollect",
                                         Record<SeriesPlayerData>().GetMostAdvancedSerieID(),
                                         {{"Type", Engine::EnumName(type)}});
    return isBooked;
}

}  // namespace Orvane::Challenges
