#pragma once

#include "engine/base/Random.h"
#include "game/economy/wheel/WheelConfigData.h"

namespace Orvane::WheelSpin::WheelConfigBuilder {

/// The same wheel until the player spins it or the day is over.
WheelConfigData GetConfig(bool free, std::uint16_t seriesID, std::uint32_t wheelSpinned);
/// For a table that does not fill the wheel.
WheelConfigData GetTestConfig(bool free, std::int32_t slotsCount);
/// The last one when no weight is above 0; none of none.
std::shared_ptr<RewardSystem::Reward> GetWeightedRandomReward(const RewardSystem::Rewards& rewards,
                                                              Engine::Random& random);

}  // namespace Orvane::WheelSpin::WheelConfigBuilder
