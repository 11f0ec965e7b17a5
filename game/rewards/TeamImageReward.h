#pragma once

#include "game/tables/economy/Reward.h"

namespace Orvane::RewardSystem {

/// A picture for the player's profile. Made by code only, never by a table.
class TeamImageReward : public Reward {
public:
    explicit TeamImageReward(std::uint16_t id = 0) : TeamImageID(id) {}

    std::uint16_t TeamImageID;

    void Grant() override;
    std::uint32_t GetAmount() const override { return 1; }
    void SetAmount(std::uint32_t) override {}
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    std::uint16_t ID() const override { return TeamImageID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::PROFILE_PICTURE; }
};

}  // namespace Orvane::RewardSystem
