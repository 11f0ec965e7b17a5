#pragma once

#include "game/rewards/AmountReward.h"

namespace Orvane::RewardSystem {

/// Points for the season's race pass.
class RacePointReward : public AmountReward {
public:
    using AmountReward::AmountReward;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;

private:
    BOOST_DESCRIBE_CLASS(RacePointReward, (AmountReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
