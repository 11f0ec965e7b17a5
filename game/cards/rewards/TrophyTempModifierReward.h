/*
 * Only the modifier and the reward info are particular to this class; granting goes through the
 * base, which calls CreateModifier for each grant.
 */
#pragma once

#include "game/cards/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More trophies.
class TrophyTempModifierReward : public TempModifierReward {
public:
    Engine::Task<RewardInfo> GetRewardInfo() const override;

protected:
    Engine::Share<TempModifier> CreateModifier() const override;

private:
    BOOST_DESCRIBE_CLASS(TrophyTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
