/*
 * Turns the wins of pinned friends into points that unlock a set of rewards. Each buddy carries
 * the number of wins last counted; UpdateBuddies reads the current numbers, adds the difference to
 * the progression and moves that baseline up. The rewards come from one of several sets, chosen at
 * random and remembered by its index, and are claimed in order. Methods that wait hold a share of
 * the record, and changes go through Change.
 */
#include "game/records/social/BuddiesData.h"
#include <algorithm>
#include "engine/base/Join.h"
#include "engine/base/Random.h"
#include "engine/base/Semaphore.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/Gate.h"
#include "game/records/Keys.h"
#include "game/records/social/FriendUtils.h"
#include "game/records/social/KnownFriends.h"

namespace Orvane {

using namespace Engine;
using Debugger::OrvaneLogger;
using Friends::FriendUtils::GetPublicPlayerData;
using Friends::FriendUtils::GetPublicPlayerWins;

namespace {

// The number of rewards used from a set, even if the table lists more.
constexpr std::uint32_t RewardsOfSet = 3;

const Gate updates;

/// None when there is no such player any more.
Task<std::optional<std::uint32_t>> ReadWins(std::string id) {
    // No value differs from 0 wins: it makes UpdateBuddies remove the buddy.
    if (!co_await GetPublicPlayerData(id)) co_return std::nullopt;
    co_return co_await GetPublicPlayerWins(id);
}

}  // namespace

BuddiesData::BuddiesData() : IGameStateData(Keys::GAME_STATE_BUDDIES) {}

bool BuddiesData::IsBuddy(std::string_view id) const {
    return std::ranges::find(Buddies, id, &BuddyData::BuddyID) != Buddies.end();
}

Task<> BuddiesData::ToggleBuddy(std::string id) const {
    const Share<const BuddiesData> self(this);  // the records may be loaded anew meanwhile
    OrvaneLogger::Log(fmt::format("[BUDDIES] Checking Buddy {0} - Player has {1} buddies.", id,
                                  GetBuddiesCount()));
    if (IsBuddy(id)) {
        Change(*this, [&](auto& record) {
            std::erase_if(record.Buddies, [&](const auto& buddy) { return buddy.BuddyID == id; });
        });
        OrvaneLogger::Log("[BUDDIES] Removed Buddy " + id);
    } else if (!HasMaxBuddies()) {
        // Wins from before the pinning earn nothing: a friend pinned at 40 wins who later has 43
        // brings 3 points.
        const std::uint32_t wins = co_await GetPublicPlayerWins(id);
        // Another tap may have come first.
        if (!HasMaxBuddies() && !IsBuddy(id)) {
            Change(*this, [&](auto& record) {
                record.Buddies.push_back({.BuddyID = id, .LastUpdatedWins = wins});
            });
            OrvaneLogger::Log("[BUDDIES] Added Buddy " + id);
        }
    }
}

Task<> BuddiesData::UpdateBuddies() const {
    const Share<const BuddiesData> self(this);
    // Of two at once, the older one would undo what the newer one has counted.
    const std::shared_ptr<Semaphore> updating = updates.OfThisGame();
    const Semaphore::Slot slot = co_await updating->Enter();
    std::vector<Task<std::optional<std::uint32_t>>> readings;
    // A copy, as the record may change during the waits, while readings are matched to buddies by
    // index.
    const std::vector<BuddyData> buddies = Buddies;
    for (const BuddyData& buddy : buddies)
        readings.push_back(ReadWins(buddy.BuddyID));
    // Waits for all of them, also when one fails. A buddy whose reading failed is skipped below
    // and keeps his baseline, so his wins count next time.
    for (const auto& reading : readings)
        co_await FailureOf(reading);

    // Points and baselines change together, once everything is known, and a buddy who was pinned or
    // unpinned in the meantime stays so.
    std::vector<BuddyData> present = Buddies;
    std::uint32_t progression = BuddiesProgression;
    bool hasNews = false;
    for (std::size_t i = 0; i < buddies.size(); ++i) {
        const std::string& id = buddies[i].BuddyID;
        // Looked up by ID, as removals shift the positions. Somebody unpinned meanwhile isn't
        // found and is not brought back.
        const auto buddy = std::ranges::find(present, id, &BuddyData::BuddyID);
        if (buddy == present.end() || readings[i].HasFailed()) continue;
        const std::optional<std::uint32_t> wins = readings[i].Result();
        if (!wins || !Friends::IsFriend(id)) {
            // While the friends aren't known, nobody can be called a stranger, so the buddy stays.
            if (!Friends::KnowsFriends()) continue;
            OrvaneLogger::Log("[BUDDIES] Buddy ID: " + id + " is obsolete - removing it.");
            present.erase(buddy);
            hasNews = true;
            continue;
        }
        // Never below zero: from a baseline of 10, 13 wins give 3 points. If the count fell from
        // 13 to 12, there are none and the baseline becomes 12.
        const std::uint32_t points = *wins - std::min(*wins, buddy->LastUpdatedWins);
        progression = std::min(progression + points, GetMaxBuddiesPoints());
        hasNews |= buddy->LastUpdatedWins != *wins;
        buddy->LastUpdatedWins = *wins;
        OrvaneLogger::Log(fmt::format("[BUDDIES] Buddy ID: {0} has {1} wins.", id, *wins));
    }
    // Without a changed baseline or a removal, the record is left untouched.
    if (!hasNews) co_return;
    Change(*this, [&](auto& record) {
        record.Buddies = std::move(present);
        record.BuddiesProgression = progression;
    });
}

Task<std::uint32_t> BuddiesData::GetBuddiesProgression() const {
    const Share<const BuddiesData> self(this);
    const std::uint32_t before = BuddiesProgression;
    co_await UpdateBuddies();
    // The unsigned difference is shown as signed, so going from 5 to 3 in the meantime reads as -2
    // and not as a huge number.
    OrvaneLogger::Log(
        fmt::format("[BUDDIES] Current Buddies Progression: {0}. Found {1} new buddies wins!",
                    BuddiesProgression, static_cast<std::int32_t>(BuddiesProgression - before)));
    co_return BuddiesProgression;
}

void BuddiesData::AddPersonalWin() const {
    AddDebugProgression(1);
}

void BuddiesData::AddDebugProgression(std::uint32_t count) const {
    Change(*this, [&](auto& self) { self.BuddiesProgression += count; });
}

const std::vector<BuddiesReward>& BuddiesData::GetBuddiesRewards() const {
    // After a failed load the list is still empty, so the next call tries again.
    if (_buddiesRewards.empty()) SetBuddiesRewards();
    return _buddiesRewards;
}

void BuddiesData::SetBuddiesRewards() const {
    const auto sets =
        DataLoadingHelper::LoadData<std::vector<BuddyRewardSet>>(Keys::BUDDIES_REWARDS);
    // On failure the rewards loaded before and the stored index stay as they are.
    if (!sets || sets->empty())
        return Log::Error(fmt::format("[BUDDIES] Failed to load {}", Keys::BUDDIES_REWARDS));
    const auto count = static_cast<std::int32_t>(sets->size());
    // Also when the table has become shorter.
    if (BuddiesRewardsID < 0 || BuddiesRewardsID >= count)
        Change(*this,
               [&](auto& self) { self.BuddiesRewardsID = Random::Shared().Integer(0, count); });
    // Copied out of the loaded sets, which end with this call.
    _buddiesRewards = (*sets)[static_cast<std::size_t>(BuddiesRewardsID)].BuddiesRewards;
}

// The points of the dearest reward, which cap what buddies can add. If no reward asks for points,
// the default applies, as a cap of 0 would swallow all wins.
std::uint32_t BuddiesData::GetMaxBuddiesPoints() const {
    std::uint32_t most = 0;
    for (const BuddiesReward& reward : GetBuddiesRewards())
        most = std::max(most, reward.PointToUnlock);
    return most == 0 ? DEFAULT_BUDDIES_POINTS : most;
}

std::shared_ptr<RewardSystem::Reward> BuddiesData::NextReward() const {
    const std::vector<BuddiesReward>& rewards = GetBuddiesRewards();
    // The number claimed is also the index of the next reward. A set of five ends after three, a
    // set of two after two.
    if (BuddiesRewardsClaimed >= std::min<std::size_t>(RewardsOfSet, rewards.size())) return {};
    const BuddiesReward& next = rewards[BuddiesRewardsClaimed];
    // Null both when the set is used up and when points are lacking.
    return BuddiesProgression < next.PointToUnlock ? nullptr : next.Reward;
}

void BuddiesData::SetRewardsClaimed(std::uint32_t count) const {
    Change(*this, [&](auto& self) { self.BuddiesRewardsClaimed = count; });
}

Task<> BuddiesData::ResetProgression() const {
    const Share<const BuddiesData> self(this);
    // Moves the baselines up first, so that wins from before the reset don't count after it.
    co_await UpdateBuddies();
    // Reads the table anew but keeps the chosen set, unless its index no longer fits.
    SetBuddiesRewards();
    Change(*this, [](auto& record) {
        record.BuddiesProgression = 0;
        record.BuddiesRewardsClaimed = 0;
    });
}

}  // namespace Orvane
