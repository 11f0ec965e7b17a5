/*
 * Identifies a drink by its id and leaves counting and merging to CardReward. Since that class
 * compares ID(), two rewards merge when their DrinkID is equal: 2 and 3 bottles of one drink
 * become 5.
 */
#pragma once

#include "game/rewards/CardReward.h"

namespace Orvane::RewardSystem {

/// Bottles of a drink.
class DrinkReward : public CardReward {
public:
    DrinkReward() = default;
    explicit DrinkReward(std::uint16_t id, std::uint32_t amount = 1)
        : CardReward(amount), DrinkID(id) {}

    std::uint16_t DrinkID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    Orvane::Rarity Rarity() const override;
    // Asks for a popup whatever the base class would decide.
    bool ShouldShowPopup() const override { return true; }
    std::uint16_t ID() const override { return DrinkID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::DRINK; }

private:
    BOOST_DESCRIBE_CLASS(DrinkReward, (CardReward), (DrinkID), (), ())
};

}  // namespace Orvane::RewardSystem
