#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/records/IGameStateData.h"

namespace Orvane::RacePass {
struct RacePassSeasonData;
}

namespace Orvane::GameStateSystem {

/// What has been taken of one level.
struct RacePassLevelClaimData {
    std::uint16_t ID = 0;
    bool FreeRewardClaimed = false;
    bool PremiumRewardClaimed = false;

    BOOST_DESCRIBE_CLASS(RacePassLevelClaimData, (), (ID, FreeRewardClaimed, PremiumRewardClaimed),
                         (), ())
};

/// How far the player has come on a race pass, and which of its rewards he has taken.
class RacePassPlayerData : public IGameStateData {
public:
    std::uint32_t RacePoint = 0;  // towards the next level
    std::uint32_t Level = 0;      // levels with a lower ID are unlocked
    Engine::OrderedMap<std::uint16_t, RacePassLevelClaimData> LevelClaimsDict;
    std::vector<RacePassLevelClaimData> LevelClaims;  // of older saves

    /// The pass that he climbs; none without one.
    virtual std::shared_ptr<const RacePass::RacePassSeasonData> GetPassData() const = 0;

    /// Up to the last one of the pass.
    std::uint32_t GetLevel() const;
    /// Levels beyond the last one.
    std::uint32_t GetBonusLevel() const;
    std::uint32_t GetRacePoint() const { return RacePoint; }
    /// What the next level costs; the largest number without a pass.
    std::uint32_t GetPointToUnlockLevel() const;
    /// All points since level 1, with what boosts have made of them.
    std::uint32_t GetTotalRacePoints() const;
    /// From 0 to 1.
    float GetProgressToNextLevel() const;

    bool IsRewardClaimed(std::uint16_t levelID, bool isPremium) const;
    void SetRewardClaimed(std::uint16_t levelID, bool isPremium);
    void SetRewardsClaimed(std::span<const std::uint16_t> levelIDs, bool isPremium);
    bool HasAnyRewardToClaim() const;

    /// Moves the claims of an older save to their place.
    void VersionFix();

protected:
    using IGameStateData::IGameStateData;

    virtual void ResetProgression();

    std::uint32_t GetMaxLevel() const;
    void GrantPoints(std::uint32_t amount, const std::function<void()>& beforeLevelUp = {});

private:
    BOOST_DESCRIBE_CLASS(RacePassPlayerData, (IGameStateData),
                         (RacePoint, Level, LevelClaimsDict, LevelClaims), (), ())
};

}  // namespace Orvane::GameStateSystem
