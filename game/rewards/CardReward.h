#pragma once

#include <typeinfo>

#include "game/rewards/AmountReward.h"

namespace Orvane::RewardSystem {

/// Copies of a card: those of the same one make one reward.
class CardReward : public AmountReward {
public:
    using AmountReward::AmountReward;

    bool IsSameAs(const Reward& other) const override {
        return typeid(other) == typeid(*this) && other.ID() == ID();
    }
    bool TryAdd(const Reward& other) override {
        if (!IsSameAs(other)) return false;
        Amount += other.GetAmount();
        return true;
    }

private:
    BOOST_DESCRIBE_CLASS(CardReward, (AmountReward), (), (), ())
};

}  // namespace Orvane::RewardSystem
