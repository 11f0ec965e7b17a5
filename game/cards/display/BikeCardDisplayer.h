/*
 * Declares a card that displays a bike's data and also serves as an IRewardDisplayer, so code that
 * shows rewards can use it without knowing about bikes.
 */
#pragma once

#include "game/cards/display/DataDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"
#include "game/tables/cards/BikeData.h"

namespace Orvane {

/// A bike's card.
class BikeCardDisplayer : public DataDisplayer<Bikes::BikeData>,
                          public RewardSystem::IRewardDisplayer {
public:
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    // Returns a reference to the card's own member, which is empty until Load has received the
    // info.
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

private:
    RewardSystem::RewardInfo _rewardInfo;

    BOOST_DESCRIBE_CLASS(BikeCardDisplayer, (DataDisplayer<Bikes::BikeData>), (), (), ())
};

}  // namespace Orvane
