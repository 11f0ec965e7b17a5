/*
 * Grant of the base class adds what CreateModifier returns here to the player's temporary
 * modifiers; the reward info is overridden as well.
 */
#pragma once

#include "game/cards/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More coins.
class SoftCurrencyTempModifierReward : public TempModifierReward {
public:
    Engine::Task<RewardInfo> GetRewardInfo() const override;

protected:
    Engine::Share<TempModifier> CreateModifier() const override;

private:
    BOOST_DESCRIBE_CLASS(SoftCurrencyTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
