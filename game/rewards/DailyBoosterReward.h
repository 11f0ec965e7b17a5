#pragma once

#include "game/rewards/AmountReward.h"

namespace Orvane::RewardSystem {

/// Packs for the series in which the player raced last.
class DailyBoosterReward : public AmountReward {
public:
    DailyBoosterReward() : AmountReward(1) {}

    std::uint16_t BoosterID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    std::uint16_t ID() const override { return BoosterID; }

private:
    BOOST_DESCRIBE_CLASS(DailyBoosterReward, (AmountReward), (BoosterID), (), ())
};

}  // namespace Orvane::RewardSystem
