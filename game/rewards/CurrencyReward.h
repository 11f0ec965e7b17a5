/*
 * Holds a currency and a base amount, and derives from them what the player gets. Reading,
 * granting and showing the amount pass through ComputeFinalAmount, so a subclass changes them all
 * by overriding that one method.
 */
#pragma once

#include "game/tables/economy/Reward.h"
#include "game/terms/CurrencyType.h"

namespace Orvane::RewardSystem {

/// Coins grow with the player's most advanced series and are rounded to whole hundreds or
/// thousands.
class CurrencyReward : public Reward {
public:
    CurrencyReward() = default;
    CurrencyReward(CurrencyType currency, std::uint32_t baseAmount)
        : Currency(currency), BaseAmount(baseAmount) {}

    CurrencyType Currency = CurrencyType::SOFT;
    std::uint32_t BaseAmount = 0;

    virtual std::uint32_t ComputeFinalAmount() const;

    void Grant() override;
    std::uint32_t GetAmount() const override { return ComputeFinalAmount(); }
    // Sets the base, not the result: for coins, GetAmount may then return another number, such as
    // 1900 after SetAmount(1234) at inflation 1.5.
    void SetAmount(std::uint32_t amount) override { BaseAmount = amount; }
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool IsSameAs(const Reward& other) const override;
    bool TryAdd(const Reward& other) override;
    std::string Describe() const override;
    // Wheel spins ask for a popup in any case; other currencies follow the base class.
    bool ShouldShowPopup() const override {
        return Currency == CurrencyType::PREMIUM_WHEEL_SPIN || Reward::ShouldShowPopup();
    }

private:
    BOOST_DESCRIBE_CLASS(CurrencyReward, (Reward), (Currency, BaseAmount), (), ())
};

}  // namespace Orvane::RewardSystem
