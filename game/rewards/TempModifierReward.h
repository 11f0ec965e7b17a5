/*
 * Holds the strength and length of a temporary bonus and leaves its kind to subclasses. Grant and
 * GetRewardInfo are written once against the three protected hooks.
 */
#pragma once

#include "game/records/boosts/RPTempModifier.h"
#include "game/records/boosts/SoftCurrencyTempModifier.h"
#include "game/records/boosts/TrophyTempModifier.h"
#include "game/rewards/AmountReward.h"

namespace Orvane::RewardSystem {

/// Multiplies one kind of gain for some time.
class TempModifierReward : public AmountReward {
public:
    // This and the duration start at 0 and get their real values through reflection or from the
    // caller, before Grant builds the modifier from them.
    float Multiplier = 0;
    std::int32_t DurationInMinutes = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool ShouldShowPopup() const override { return true; }

protected:
    virtual Engine::Share<TempModifier> CreateModifier() const = 0;
    virtual std::string_view IconAddress() const = 0;
    virtual std::string_view NameKey() const = 0;

private:
    BOOST_DESCRIBE_CLASS(TempModifierReward, (AmountReward), (Multiplier, DurationInMinutes), (),
                         ())
};

}  // namespace Orvane::RewardSystem
