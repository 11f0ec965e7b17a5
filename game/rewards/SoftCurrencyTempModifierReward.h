/*
 * Fills the hooks of TempModifierReward for coins. The base class does the granting and showing,
 * and this class decides which modifier is stored and how it is presented.
 */
#pragma once

#include "game/records/Keys.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More coins.
class SoftCurrencyTempModifierReward : public TempModifierReward {
protected:
    // Copies multiplier and duration into a new modifier, so the reward is not needed afterwards.
    Engine::Share<TempModifier> CreateModifier() const override {
        return Engine::MakeShare<SoftCurrencyTempModifier>(Multiplier, DurationInMinutes);
    }
    std::string_view IconAddress() const override { return Keys::REWARD_MODIFIER_SOFT_ICON; }
    std::string_view NameKey() const override { return Keys::LOCA_TEMP_MODIFIER_SOFT_CURRENCY; }

private:
    BOOST_DESCRIBE_CLASS(SoftCurrencyTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
