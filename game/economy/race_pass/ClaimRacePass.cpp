/*
 * Derives the state of race pass rewards and claims them. StateOfReward holds the rule that
 * counting and claiming share, so a reward that is counted can also be claimed. Each claim gives
 * Economy::Book a step that changes the record and one that reverts it; level rewards use a flag
 * for each of the two rows, while wheel tokens use a running total.
 */
#include "game/economy/race_pass/ClaimRacePass.h"

#include <fmt/format.h>

#include "game/economy/Book.h"
#include "game/records/Edit.h"
#include "game/rewards/StaticCurrencyReward.h"
#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane::RacePass {

using RewardSystem::UI::ClaimState;

ClaimState StateOfReward(const RacePassPlayerData& progress, std::uint16_t level, bool isPremium) {
    // Asked first, so that a claimed reward stays claimed whatever the level.
    if (progress.IsRewardClaimed(level, isPremium)) return ClaimState::Claimed;
    // Levels count from 0, and the player's own level is still closed: at level 3, rewards 0, 1
    // and 2 are open and 3 is locked.
    return level < progress.Level ? ClaimState::Claimable : ClaimState::Locked;
}

int CountRewardsToClaim(const RacePassPlayerData& progress) {
    const std::shared_ptr<const RacePassSeasonData> pass = progress.GetPassData();
    if (!pass) return 0;
    int count = 0;
    // A level adds 0, 1 or 2, as rewards that are absent or do not exist are skipped. The ID of a
    // row has to equal its index, since ClaimReward uses the level for both the state and the
    // lookup.
    for (const RacePassLevelData& row : pass->racePassLevels)
        for (const bool isPremium : {false, true})
            if (const auto& reward = isPremium ? row.PremiumReward : row.FreeReward;
                reward && reward->Exists() &&
                StateOfReward(progress, row.ID, isPremium) == ClaimState::Claimable)
                ++count;
    return count;
}

bool ClaimReward(const RacePassPlayerData& progress, std::uint16_t level, bool isPremium) {
    const std::shared_ptr<const RacePassSeasonData> pass = progress.GetPassData();
    // The player's level alone does not prove that the table has such a row, so the index is
    // checked before it is used.
    if (!pass || level >= pass->racePassLevels.size()) return false;
    if (StateOfReward(progress, level, isPremium) != ClaimState::Claimable) return false;
    const RacePassLevelData& row = pass->racePassLevels[level];
    return Economy::Book({
        .Name = fmt::format("{} reward of level {} of a race pass", isPremium ? "premium" : "free",
                            level + 1),
        .Take =
            [&] {
                Edit(progress)->SetRewardClaimed(level, isPremium);
                return true;
            },
        .GiveBack =
            [&] {
                Edit record(progress);
                // Only the flag of the chosen row is cleared; the other reward of this level may
                // have been claimed earlier and must stay so.
                auto& claim = record->LevelClaimsDict[level];
                (isPremium ? claim.PremiumRewardClaimed : claim.FreeRewardClaimed) = false;
            },
        .Reward = isPremium ? row.PremiumReward : row.FreeReward,
    });
}

bool ClaimTokens(const SeasonRacePassPlayerData& progress) {
    // Read once, so that the step, its undoing and the reward all use the same number even after
    // the record has changed.
    const std::uint32_t count = progress.CountTokensToClaim();
    if (count == 0) return false;
    const auto addClaimed = [&](std::uint32_t more) {
        // Undoing passes the negated count, which wraps as an unsigned number: for 2 tokens it is
        // 4294967294, and in 32-bit arithmetic 7 plus that gives 5.
        Edit(progress)->WheelSpinTokenClaimed += more;
        return true;
    };
    return Economy::Book({
        .Name = "wheel tokens of the race pass",
        .Take = [&] { return addClaimed(count); },
        .GiveBack = [&] { addClaimed(-count); },
        .Reward = std::make_shared<RewardSystem::StaticCurrencyReward>(
            CurrencyType::PREMIUM_WHEEL_SPIN, count),
        .IsShown = false,
    });
}

}  // namespace Orvane::RacePass
