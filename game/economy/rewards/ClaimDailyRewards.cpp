/*
 * Books today's rewards one by one, in order, up to the one asked for. DailyRewardsClaimed is both
 * the count of those dealt with and the index of the next, so the loop reads it anew each round
 * and relies on each round to raise it.
 */
#include "game/economy/rewards/ClaimDailyRewards.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/economy/Book.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/rewards/boosters/BoosterDatabase.h"

namespace Orvane {

bool AreDailyRewardsKnown() {
    const RewardSystem::Rewards rewards = Record<DailyData>().GetDailyRewards();
    return std::ranges::any_of(rewards, [](const auto& reward) { return reward != nullptr; }) &&
           !Boosters::BoosterDatabase::GetInstance()->IsEmpty();
}

void ClaimDailyRewards(std::uint32_t last) {
    const GameStateSystem::DailyData& day = Record<DailyData>();
    // Comes before the checks, so that a day that is over isn't judged by its old wins and claims.
    GameStateSystem::DailyData::ResetDataIfNeeded();
    const RewardSystem::Rewards rewards = day.GetDailyRewards();
    // Indices start at 0: two wins open rewards 0 and 1.
    if (last >= day.RaceWins || last >= rewards.size() || !AreDailyRewardsKnown()) return;
    while (day.DailyRewardsClaimed < rewards.size()) {
        const std::uint32_t next = day.DailyRewardsClaimed;
        // Past the last one wanted, only gaps are skipped: with last at 1, gaps at 2 and 3 and a
        // reward at 4, the count ends at 4.
        if (next > last && rewards[next]) return;
        // One that the table lacks must not keep back those behind it, or the next day's.
        if (!rewards[next]) {
            Edit<DailyData>()->SetDailyRewardsClaimed(next + 1);
            continue;
        }
        const bool isBooked = Economy::Book({
            .Name = fmt::format("daily reward {}", next),
            .Take =
                [&] {
                    Edit<DailyData>()->SetDailyRewardsClaimed(next + 1);
                    return true;
                },
            .GiveBack = [&] { Edit<DailyData>()->SetDailyRewardsClaimed(next); },
            .Reward = rewards[next],
            .IsOwed = true,
            .IsShown = false,
        });
        // Another round would only try the same reward again.
        if (!isBooked) return;
    }
}

}  // namespace Orvane
