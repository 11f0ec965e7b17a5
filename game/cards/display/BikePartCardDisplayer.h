/*
 * Declares the card of a bike part, adding to UpgradableDataDisplayer how a part reward is loaded
 * and how the card learns that its part is equipped.
 */
#pragma once

#include "game/cards/display/UpgradableDataDisplayer.h"
#include "game/tables/cards/BikePartData.h"

namespace Orvane {

/// A part's card.
class BikePartCardDisplayer final : public UpgradableDataDisplayer<BikePartData> {
public:
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;

protected:
    bool IsEquipped() const override;

private:
    BOOST_DESCRIBE_CLASS(BikePartCardDisplayer, (UpgradableDataDisplayer<BikePartData>), (), (), ())
};

}  // namespace Orvane
