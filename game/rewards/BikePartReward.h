#pragma once

#include "game/rewards/CardReward.h"

namespace Orvane::RewardSystem {

/// Copies of a part. It goes to the first team's bike while that is not complete.
class BikePartReward : public CardReward {
public:
    BikePartReward() = default;
    explicit BikePartReward(std::uint16_t id, std::uint32_t amount = 1)
        : CardReward(amount), BikePartID(id) {}

    std::uint16_t BikePartID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    Orvane::Rarity Rarity() const override;
    std::uint16_t ID() const override { return BikePartID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::PART; }

private:
    BOOST_DESCRIBE_CLASS(BikePartReward, (CardReward), (BikePartID), (), ())
};

}  // namespace Orvane::RewardSystem
