/*
 * Tracks the player's way through the race pass: points towards the next level, the level itself
 * and the rewards already claimed. GrantPoints turns points into levels at the prices of the pass,
 * and levels beyond its last row go on as bonus levels. Prices and rewards are read from the pass
 * on each call, and without a pass points only pile up. Claims are looked up in LevelClaimsDict
 * alone, so VersionFix has to run on an older save before they are read.
 */
#include "game/records/RacePassPlayerData.h"

#include <algorithm>
#include <limits>

#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane::GameStateSystem {

namespace {

// Stands for a price that can't be known, and is also the ceiling for the total of points.
constexpr std::uint32_t Unreachable = std::numeric_limits<std::uint32_t>::max();

/// Beyond the pass, each level costs as much as its last one.
std::uint32_t CostOf(const RacePass::RacePassSeasonData& pass, std::uint32_t level) {
    // Rows are found by their ID, not by their place. The callers make sure that there is at least
    // one row, which the fallback below needs.
    for (const RacePass::RacePassLevelData& row : pass.racePassLevels)
        if (row.ID == level) return row.PointToUnlock;
    return pass.racePassLevels.back().PointToUnlock;
}

// One whose card is missing isn't shown either.
bool Exists(const std::shared_ptr<RewardSystem::Reward>& reward) {
    return reward && reward->Exists();
}

}  // namespace

std::uint32_t RacePassPlayerData::GetMaxLevel() const {
    const auto pass = GetPassData();
    return pass ? static_cast<std::uint32_t>(pass->racePassLevels.size()) : 0;
}

std::uint32_t RacePassPlayerData::GetLevel() const {
    // Level itself may be higher than the pass: with 30 rows and Level 33, this gives 30 and
    // GetBonusLevel 3. Without a pass this is 0 and all levels are bonus.
    return std::min(Level, GetMaxLevel());
}

std::uint32_t RacePassPlayerData::GetBonusLevel() const {
    return Level - GetLevel();
}

std::uint32_t RacePassPlayerData::GetPointToUnlockLevel() const {
    const auto pass = GetPassData();
    return pass && !pass->racePassLevels.empty() ? CostOf(*pass, Level) : Unreachable;
}

std::uint32_t RacePassPlayerData::GetTotalRacePoints() const {
    const auto pass = GetPassData();
    if (!pass || pass->racePassLevels.empty()) return RacePoint;
    const auto size = static_cast<std::uint32_t>(pass->racePassLevels.size());
    // Summed in 64 bits, since many bonus levels could overflow 32. The result is cut to the
    // largest 32-bit number at the end.
    std::uint64_t total = RacePoint;
    for (std::uint32_t level = 1; level < std::min(Level, size); ++level)
        total += CostOf(*pass, level);
    // All bonus levels cost the same, so one multiplication does: Level 33 with 30 rows adds three
    // times the last row's price.
    if (Level > size) total += std::uint64_t{Level - size} * CostOf(*pass, size);
    total = std::min<std::uint64_t>(total, Unreachable);
    return static_cast<std::uint32_t>(total);
}

float RacePassPlayerData::GetProgressToNextLevel() const {
    const std::uint32_t cost = GetPointToUnlockLevel();
    // A free level would otherwise mean a division by zero.
    return cost == 0 ? 0 : static_cast<float>(RacePoint) / static_cast<float>(cost);
}

void RacePassPlayerData::GrantPoints(std::uint32_t amount,
                                     const std::function<void()>& beforeLevelUp) {
    RacePoint += amount;
    // Runs once, also when no level follows. It sees the new points together with the old level.
    if (beforeLevelUp) beforeLevelUp();
    // The price is read again after each step because it depends on Level. With 80 points at level
    // 4, a grant of 150 makes 230; prices of 100 and 120 leave 130 and then 10, at level 6.
    for (std::uint32_t cost = GetPointToUnlockLevel(); cost != Unreachable && RacePoint >= cost;
         cost = GetPointToUnlockLevel()) {
        // Past the last row a price of 0 would never use up the points, and the loop would go on
        // raising the level. Within the pass, free levels are simply passed.
        if (cost == 0 && Level >= GetMaxLevel()) break;  // free levels end with the pass
        RacePoint -= cost;
        ++Level;
    }
}

bool RacePassPlayerData::IsRewardClaimed(std::uint16_t levelID, bool isPremium) const {
    // A level without an entry has had nothing claimed, and asking doesn't add one.
    const RacePassLevelClaimData* claim = LevelClaimsDict.Find(levelID);
    if (!claim) return false;
    return isPremium ? claim->PremiumRewardClaimed : claim->FreeRewardClaimed;
}

void RacePassPlayerData::SetRewardClaimed(std::uint16_t levelID, bool isPremium) {
    SetRewardsClaimed({&levelID, 1}, isPremium);
}

void RacePassPlayerData::SetRewardsClaimed(std::span<const std::uint16_t> levelIDs,
                                           bool isPremium) {
    for (const std::uint16_t id : levelIDs) {
        RacePassLevelClaimData& claim = LevelClaimsDict[id];
        // The entry may have just been made, so its number is written each time. The other track's
        // flag stays as it was.
        claim.ID = id;
        (isPremium ? claim.PremiumRewardClaimed : claim.FreeRewardClaimed) = true;
    }
}

bool RacePassPlayerData::HasAnyRewardToClaim() const {
    const auto pass = GetPassData();
    if (!pass) return false;
    return std::ranges::any_of(
        pass->racePassLevels, [this](const RacePass::RacePassLevelData& row) {
            // A row counts once Level is above its ID: at Level 3 the row with ID 2 does, the one
            // with ID 3 doesn't yet.
            if (row.ID >= Level) return false;
            return (Exists(row.FreeReward) && !IsRewardClaimed(row.ID, false)) ||
                   (Exists(row.PremiumReward) && !IsRewardClaimed(row.ID, true));
        });
}

void RacePassPlayerData::VersionFix() {
    if (LevelClaims.empty()) return;
    LevelClaimsDict.Clear();
    for (const RacePassLevelClaimData& claim : LevelClaims)
        LevelClaimsDict.Set(claim.ID, claim);
    // Emptying the old list makes the next call return at once. Otherwise it would replace newer
    // claims with the old ones.
    LevelClaims.clear();
}

void RacePassPlayerData::ResetProgression() {
    RacePoint = 0;
    // Claims are kept by level number, so old ones would mark the same levels of the next pass as
    // claimed.
    LevelClaimsDict.Clear();
    Level = 0;
}

}  // namespace Orvane::GameStateSystem
