/*
 * Ties a number of packs to one pack id, which is also what the reward answers as its ID. The id
 * is described together with the AmountReward base, so reflection sees both, and the pack itself
 * is looked up from the id when needed.
 */
#pragma once

#include "game/rewards/AmountReward.h"
#include "game/terms/Quality.h"

namespace Orvane::RewardSystem {

/// Packs for the player's most advanced series. They wait until he opens them.
class BoosterReward : public AmountReward {
public:
    BoosterReward() : AmountReward(1) {}
    // The amount defaults to 1, so an id alone means a single pack.
    explicit BoosterReward(std::uint16_t id, std::uint32_t amount = 1)
        : AmountReward(amount), BoosterID(id) {}

    std::uint16_t BoosterID = 0;

    void Grant() override;
    Engine::Task<RewardInfo> GetRewardInfo() const override;
    bool Exists() const override;
    bool IsSameAs(const Reward& other) const override;
    Orvane::Rarity Rarity() const override;
    Boosters::Quality Quality() const;
    std::uint16_t ID() const override { return BoosterID; }
    Orvane::DataType DataType() const override { return Orvane::DataType::BOOSTER; }

private:
    BOOST_DESCRIBE_CLASS(BoosterReward, (AmountReward), (BoosterID), (), ())
};

}  // namespace Orvane::RewardSystem
