/*
 * Fills the hooks of TempModifierReward for race points. Granting and showing stay in the base
 * class, which asks here for the modifier, the picture and the name.
 */
#pragma once

#include "game/records/Keys.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More race points.
class RPTempModifierReward : public TempModifierReward {
protected:
    // Makes a new modifier on each call, from the values the reward holds then.
    Engine::Share<TempModifier> CreateModifier() const override {
        return Engine::MakeShare<RPTempModifier>(Multiplier, DurationInMinutes);
    }
    std::string_view IconAddress() const override { return Keys::REWARD_MODIFIER_RP_ICON; }
    std::string_view NameKey() const override { return Keys::LOCA_TEMP_MODIFIER_RACE_POINTS; }

private:
    BOOST_DESCRIBE_CLASS(RPTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
