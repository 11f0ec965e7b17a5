/*
 * Merges, searches and filters lists of rewards, and keeps the size multipliers for the running
 * game.
 */
#include "game/rewards/RewardUtils.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"
#include "game/rewards/Keys.h"

namespace Orvane::RewardSystem::RewardUtils {

void AddOrCombineRewards(Rewards& list, std::shared_ptr<Reward> newReward) {
    // TryAdd both tests and adds, so the first match takes the amount and ends the search. The new
    // object is then dropped; without a match it goes to the end.
    for (const std::shared_ptr<Reward>& present : list)
        if (present->TryAdd(*newReward)) return;
    list.push_back(std::move(newReward));
}

bool AlreadyContainsReward(const Rewards& list, const Reward& newReward) {
    return std::ranges::any_of(list,
                               [&](const auto& present) { return present->IsSameAs(newReward); });
}

Rewards OnlyExisting(Rewards rewards) {
    std::erase_if(rewards, [](const std::shared_ptr<Reward>& reward) {
        // A null entry is removed as well, which is why the log line checks the pointer before
        // describing it.
        if (reward && reward->Exists()) return false;
        Engine::Log::Error("A table offers a reward that doesn't exist: " +
                           (reward ? reward->Describe() : "none"));
        return true;
    });
    return rewards;
}

namespace {

const ForOneGame<std::optional<RewardUtilsData>> sizes;

}  // namespace

const RewardUtilsData& Data() {
    // A failed load stores an empty table, so it is not tried again at the next call and each size
    // gets the multiplier 1.
    if (!*sizes)
        *sizes = DataLoadingHelper::LoadData<RewardUtilsData>(Keys::REWARD_UTILS_DATA)
                     .value_or(RewardUtilsData());
    return **sizes;
}

}  // namespace Orvane::RewardSystem::RewardUtils
