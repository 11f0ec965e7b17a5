/*
 * Turns the wins of friends that the player has pinned into points towards a set of rewards. Each
 * buddy is stored with the wins last seen as a baseline; UpdateBuddies adds what has come since
 * and moves the baseline, and GetBuddiesProgression and ResetProgression run it before they go on.
 * NextReward then compares the points with the reward set, which is loaded at first use and kept.
 * After each wait the coroutines read the record anew, since it may have changed meanwhile.
 */
#include "game/records/BuddiesData.h"
#include <algorithm>
#include <limits>
#include "engine/base/Join.h"
#include "engine/base/Random.h"
#include "engine/base/Semaphore.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/Gate.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/social/FriendUtils.h"
#include "game/records/social/KnownFriends.h"

namespace Orvane {

using namespace Engine;
using Debugger::OrvaneLogger;
using Friends::FriendUtils::GetPublicPlayerData;
using Friends::FriendUtils::GetPublicPlayerWins;

namespace {

constexpr std::uint32_t RewardsOfSet = 3;

const Gate updates;

/// None when there is no such player any more.
Task<std::optional<std::uint32_t>> ReadWins(std::string id) {
    // No value means that the player is gone, which may unpin him in UpdateBuddies; a failed
    // reading leaves him as he was.
    if (!co_await GetPublicPlayerData(id)) co_return std::nullopt;
    co_return co_await GetPublicPlayerWins(id);
}

}  // namespace

BuddiesData::BuddiesData() : IGameStateData(Keys::GAME_STATE_BUDDIES) {}

bool BuddiesData::IsBuddy(std::string_view id) const {
    return std::ranges::find(Buddies, id, &BuddyData::BuddyID) != Buddies.end();
}

Task<> BuddiesData::ToggleBuddy(std::string id) {
    const auto present = []() -> const BuddiesData& { return Record<BuddiesData>(); };
    OrvaneLogger::Log(fmt::format("[BUDDIES] Checking Buddy {0} - Player has {1} buddies.", id,
                                  present().GetBuddiesCount()));
    if (present().IsBuddy(id)) {
        std::erase_if(Edit<BuddiesData>()->Buddies,
                      [&](const auto& buddy) { return buddy.BuddyID == id; });
        OrvaneLogger::Log("[BUDDIES] Removed Buddy " + id);
    } else if (!present().HasMaxBuddies()) {
        // The wins he has now become the baseline, so only later ones give points.
        const std::uint32_t wins = co_await GetPublicPlayerWins(id);
        // Another tap may have come first.
        if (present().HasMaxBuddies() || present().IsBuddy(id)) co_return;
        Edit<BuddiesData>()->Buddies.push_back({.BuddyID = id, .LastUpdatedWins = wins});
        OrvaneLogger::Log("[BUDDIES] Added Buddy " + id);
    }
}

Task<> BuddiesData::UpdateBuddies() {
    // Of two at once, the older one would undo what the newer one has counted.
    const std::shared_ptr<Semaphore> updating = updates.OfThisGame();
    const Semaphore::Slot slot = co_await updating->Enter();
    std::vector<Task<std::optional<std::uint32_t>>> readings;
    // A copy, since the record may change during the waits; its order ties each buddy to the
    // reading with the same index.
    const std::vector<BuddyData> buddies = Record<BuddiesData>().Buddies;
    for (const BuddyData& buddy : buddies)
        readings.push_back(ReadWins(buddy.BuddyID));
    // Waits for every reading and leaves failures for the check below, so one that fails doesn't
    // stop the others from counting.
    for (const auto& reading : readings)
        co_await FailureOf(reading);

    // Points and baselines change together, once everything is known, and a buddy who was pinned or
    // unpinned in the meantime stays so.
    std::vector<BuddyData> present = Record<BuddiesData>().Buddies;
    std::uint32_t progression = Record<BuddiesData>().BuddiesProgression;
    bool hasNews = false;
    for (std::size_t i = 0; i < buddies.size(); ++i) {
        const std::string& id = buddies[i].BuddyID;
        const auto buddy = std::ranges::find(present, id, &BuddyData::BuddyID);
        if (buddy == present.end() || readings[i].HasFailed()) continue;
        const std::optional<std::uint32_t> wins = readings[i].Result();
        if (!wins || !Friends::IsFriend(id)) {
            // Until the friends are known, a no from IsFriend proves nothing. He stays with his
            // old baseline, and his new wins count at a later update.
            if (!Friends::KnowsFriends()) continue;
            OrvaneLogger::Log("[BUDDIES] Buddy ID: " + id + " is obsolete - removing it.");
            present.erase(buddy);
            hasNews = true;
            continue;
        }
        // From a baseline of 10, 13 wins give 3 points. With 8 wins the smaller number is taken
        // off, which gives 0 instead of wrapping round.
        const std::uint32_t points = *wins - std::min(*wins, buddy->LastUpdatedWins);
        // While the table can't be read, nobody knows how many count. What he has, he keeps.
        const std::uint32_t most = GetBuddiesRewards().empty()
                                       ? std::numeric_limits<std::uint32_t>::max()
                                       : GetMaxBuddiesPoints();
        // With 9 points, 3 new ones and a limit of 10 this gives 10. Someone who already has 12
        // keeps them, as progress never falls here.
        progression = std::max(progression, std::min(progression + points, most));
        hasNews |= buddy->LastUpdatedWins != *wins;
        buddy->LastUpdatedWins = *wins;
        OrvaneLogger::Log(fmt::format("[BUDDIES] Buddy ID: {0} has {1} wins.", id, *wins));
    }
    if (!hasNews && progression == Record<BuddiesData>().BuddiesProgression) co_return;
    Edit<BuddiesData> buddiesNow;
    buddiesNow->Buddies = std::move(present);
    buddiesNow->BuddiesProgression = progression;
}

Task<std::uint32_t> BuddiesData::GetBuddiesProgression() {
    const std::uint32_t before = Record<BuddiesData>().BuddiesProgression;
    co_await UpdateBuddies();
    const std::uint32_t progression = Record<BuddiesData>().BuddiesProgression;
    // After a reset during the wait the difference is below zero: from 5 to 0 the cast makes it -5
    // in place of a huge number.
    OrvaneLogger::Log(
        fmt::format("[BUDDIES] Current Buddies Progression: {0}. Found {1} new buddies wins!",
                    progression, static_cast<std::int32_t>(progression - before)));
    co_return progression;
}

void BuddiesData::AddPersonalWin() {
    AddDebugProgression(1);
}

void BuddiesData::AddDebugProgression(std::uint32_t count) {
    BuddiesProgression += count;
}

const std::vector<BuddiesReward>& BuddiesData::GetBuddiesRewards() {
    const BuddiesData& buddies = Record<BuddiesData>();
    // After a failed load the set stays empty, so the next call tries again.
    if (buddies._buddiesRewards.empty()) SetBuddiesRewards();
    return buddies._buddiesRewards;
}

void BuddiesData::SetBuddiesRewards() {
    using Sets = std::vector<BuddyRewardSet>;
    using Gift = std::shared_ptr<RewardSystem::Reward>;
    constexpr std::string_view Key = Keys::BUDDIES_REWARDS;
    const auto sets = DataLoadingHelper::LoadData<Sets>(
        Key,
        DataLoadingHelper::OneByOne<Gift>(Key, DataLoadingHelper::OneByOne<BuddyRewardSet>(Key)));
    if (!sets || sets->empty()) return Log::Error(fmt::format("[BUDDIES] Failed to load {}", Key));
    // Not zero here, so it can divide. The stored ID wraps at it: with 5 sets, ID 7 takes the one
    // at 7 % 5 = 2.
    const auto count = static_cast<std::int32_t>(sets->size());
    const BuddiesData& buddies = Record<BuddiesData>();
    if (buddies.BuddiesRewardsID < 0)
        Edit<BuddiesData>()->BuddiesRewardsID = Random::Shared().Integer(0, count);
    // His set may have been taken out, and may come back.
    buddies._buddiesRewards =
        (*sets)[static_cast<std::size_t>(buddies.BuddiesRewardsID % count)].BuddiesRewards;
}

std::uint32_t BuddiesData::GetMaxBuddiesPoints() {
    std::uint32_t most = 0;
    for (const BuddiesReward& reward : GetBuddiesRewards())
        most = std::max(most, reward.PointToUnlock);
    return most == 0 ? DEFAULT_BUDDIES_POINTS : most;
}

std::uint32_t BuddiesData::NextPlace() {
    const std::vector<BuddiesReward>& rewards = GetBuddiesRewards();
    // Places without a reward are passed over: with one claimed and place 1 empty, the next is
    // place 2.
    std::uint32_t place = Record<BuddiesData>().BuddiesRewardsClaimed;
    while (place < rewards.size() && !rewards[place].Reward)
        ++place;
    return place;
}

std::shared_ptr<RewardSystem::Reward> BuddiesData::NextReward() {
    const std::vector<BuddiesReward>& rewards = GetBuddiesRewards();
    const std::uint32_t place = NextPlace();
    if (place >= std::min<std::size_t>(RewardsOfSet, rewards.size())) return {};
    const BuddiesReward& next = rewards[place];
    return Record<BuddiesData>().BuddiesProgression < next.PointToUnlock ? nullptr : next.Reward;
}

void BuddiesData::SetRewardsClaimed(std::uint32_t count) {
    BuddiesRewardsClaimed = count;
}

Task<> BuddiesData::ResetProgression() {
    // The update moves the baselines up to now before the points are set to 0; otherwise wins from
    // before the reset would count after it.
    co_await UpdateBuddies();
    SetBuddiesRewards();
    Edit<BuddiesData> buddies;
    buddies->BuddiesProgression = 0;
    buddies->BuddiesRewardsClaimed = 0;
}

}  // namespace Orvane
