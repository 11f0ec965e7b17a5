/*
 * Holds the amount for rewards that come in numbers, so that derived rewards can read and set it
 * through the Reward interface.
 */
#pragma once

#include "game/tables/economy/Reward.h"

namespace Orvane::RewardSystem {

/// So many of something.
class AmountReward : public Reward {
public:
    explicit AmountReward(std::uint32_t amount = 0) : Amount(amount) {}

    std::uint32_t Amount;

    std::uint32_t GetAmount() const override { return Amount; }
    void SetAmount(std::uint32_t amount) override { Amount = amount; }

private:
    BOOST_DESCRIBE_CLASS(AmountReward, (Reward), (Amount), (), ())
};

}  // namespace Orvane::RewardSystem
