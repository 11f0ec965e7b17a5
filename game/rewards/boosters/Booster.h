#pragma once

#include "engine/base/Share.h"
#include "game/rewards/boosters/BoosterData.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::Boosters {

/// A sealed pack. What is in it was drawn when it was given to the player.
class Booster : public Engine::Counted {
public:
    Booster(std::shared_ptr<const BoosterData> data, std::uint16_t serieID);
    /// With this content, for the first series.
    Booster(RewardSystem::Rewards rewards, std::shared_ptr<const BoosterData> data);

    const std::shared_ptr<const BoosterData> Data;
    const std::uint16_t SerieID;
    const std::int32_t MaxChainCount;  // how often it can become a better pack, up to 6
    RewardSystem::Rewards Rewards;     // in the order in which they are shown
    std::int32_t TriesLeft;            // to make a better pack of it
    std::uint32_t WaitingNumber = 0;   // as which it is saved until it is opened; 0: it is not

    std::uint16_t UpgradeVersionID() const {
        return static_cast<std::uint16_t>(Data->UpgradeVersionID);
    }
    Boosters::Quality Quality() const { return Data->Quality; }

    /// The pack no longer waits. One reward that fails does not stop the others; the failure
    /// follows.
    void GrantRewards();
    Engine::Task<std::vector<RewardSystem::RewardInfo>> GetRewardInfos() const;
};

}  // namespace Orvane::Boosters
