/*
 * Fills the hooks of TempModifierReward for trophies. The base class calls them when it grants the
 * reward or shows it.
 */
#pragma once

#include "game/records/Keys.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem {

/// More trophies.
class TrophyTempModifierReward : public TempModifierReward {
protected:
    // Each call gives a separate modifier with the multiplier and minutes set at that time.
    Engine::Share<TempModifier> CreateModifier() const override {
        return Engine::MakeShare<TrophyTempModifier>(Multiplier, DurationInMinutes);
    }
    std::string_view IconAddress() const override { return Keys::REWARD_MODIFIER_TROPHY_ICON; }
    std::string_view NameKey() const override { return Keys::LOCA_TEMP_MODIFIER_TROPHY; }

private:
    BOOST_DESCRIBE_CLASS(TrophyTempModifierReward, (TempModifierReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
