#pragma once

#include "game/rewards/CardReward.h"

namespace Orvane::RewardSystem {

/// Copies of a rider. He joins the first team while that is not complete.
class PilotReward : public CardReward {
public:
    PilotReward() = default;
    explicit PilotReward(std::uint16_t id, std::uint32_t amount = 1)
        : CardReward(amount), PilotID(id) {}

    std::uint16_t PilotID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    Orvane::Rarity Rarity() const override;
    std::uint16_t ID() const override { return PilotID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::PILOT; }

private:
    BOOST_DESCRIBE_CLASS(PilotReward, (CardReward), (PilotID), (), ())
};

}  // namespace Orvane::RewardSystem
