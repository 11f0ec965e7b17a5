/*
 * Declares the reward for a bike, which is an ID on top of the inherited amount and asks for a
 * popup.
 */
#pragma once

#include "game/rewards/AmountReward.h"

namespace Orvane::RewardSystem {

/// A bike.
class BikeReward : public AmountReward {
public:
    BikeReward() = default;
    explicit BikeReward(std::uint16_t id, std::uint32_t amount = 1)
        : AmountReward(amount), BikeID(id) {}

    std::uint16_t BikeID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    Orvane::Rarity Rarity() const override;
    bool ShouldShowPopup() const override { return true; }
    std::uint16_t ID() const override { return BikeID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::BIKE; }

private:
    // Lists only BikeID, as Amount is described in the base class named here.
    BOOST_DESCRIBE_CLASS(BikeReward, (AmountReward), (BikeID), (), ())
};

}  // namespace Orvane::RewardSystem
