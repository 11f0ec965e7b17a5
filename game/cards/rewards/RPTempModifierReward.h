/*
 * Supplies the boost that the base class's Grant adds to the player's temporary modifiers, and
 * replaces the base's reward info with its own.
 */
#pragma once

#include "game/cards/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More race points.
class RPTempModifierReward : public TempModifierReward {
public:
    Engine::Task<RewardInfo> GetRewardInfo() const override;

protected:
    Engine::Share<TempModifier> CreateModifier() const override;

private:
    BOOST_DESCRIBE_CLASS(RPTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
