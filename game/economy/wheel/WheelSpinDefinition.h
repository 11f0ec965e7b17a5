#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include "game/tables/economy/Reward.h"

namespace Orvane::WheelSpin {

/// From what a wheel is filled, each by weight.
struct WheelRewardPool {
    RewardSystem::Rewards Rewards;
    RewardSystem::Rewards RareRewards;

    BOOST_DESCRIBE_CLASS(WheelRewardPool, (), (Rewards, RareRewards), (), ())
};

struct WheelSpinSeriesReward {
    std::uint16_t SeriesID = 0;  // from 0 without gaps
    WheelRewardPool Free;        // of the day's first spin
    WheelRewardPool Paid;

    std::uint16_t ID = 0;  // the same as SeriesID

    BOOST_DESCRIBE_CLASS(WheelSpinSeriesReward, (), (SeriesID, Free, Paid), (), ())
};

/// What can lie on the wheel.
struct WheelSpinDefinition {
    std::int32_t SlotsCount = 6;
    std::int32_t RareRewardSlots = 2;  // of them, for the rare rewards
    std::vector<std::shared_ptr<WheelSpinSeriesReward>> Series;

    BOOST_DESCRIBE_CLASS(WheelSpinDefinition, (), (SlotsCount, RareRewardSlots, Series), (), ())
};

}  // namespace Orvane::WheelSpin
