#pragma once

#include "game/rewards/CurrencyReward.h"

namespace Orvane::RewardSystem {

/// Exactly so much. Made by code only, never by a table.
class StaticCurrencyReward : public CurrencyReward {
public:
    using CurrencyReward::CurrencyReward;
    std::uint32_t ComputeFinalAmount() const override { return BaseAmount; }
};

}  // namespace Orvane::RewardSystem
