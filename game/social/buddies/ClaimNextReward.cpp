/*
 * Books the next gift of the buddies' gauge and ties the count of claimed rewards to that booking:
 * Take raises it, GiveBack puts back the number read beforehand. Without a next reward nothing is
 * booked.
 */
#include "game/social/buddies/ClaimNextReward.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/economy/Book.h"
#include "game/records/Edit.h"

namespace Orvane {

bool ClaimNextReward(const BuddiesData& buddies) {
    const std::shared_ptr<RewardSystem::Reward> next = BuddiesData::NextReward();
    if (!next) return false;
    // Copied before the booking, because Take writes a new count that GiveBack has to undo.
    const std::uint32_t claimed = buddies.BuddiesRewardsClaimed;
    const std::uint32_t place = BuddiesData::NextPlace();
    const bool isBooked = Economy::Book({
        .Name = fmt::format("buddies' reward {}", place),
        .Take =
            [&] {
                // For place 2 the stored count becomes 3.
                Edit<BuddiesData>()->SetRewardsClaimed(place + 1);
                return true;
            },
        .GiveBack = [&] { Edit<BuddiesData>()->SetRewardsClaimed(claimed); },
        .Reward = next,
        .IsOwed = true,
        .IsShown = false,
    });
    const RewardSystem::Reward& reward = *next;
    if (isBooked)
        Debugger::OrvaneLogger::Log(
            fmt::format("[BUDDIES] Granted reward {0}", Engine::ShortTypeName(typeid(reward))));
    return isBooked;
}

}  // namespace Orvane
