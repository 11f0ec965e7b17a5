#pragma once

#include "game/tables/cards/IInventoryData.h"

namespace Orvane {

/// A card whose stats grow with its level.
class GrowingCardData : public IInventoryData {
public:
    StatsSystem::StatWeights StatsWeight;  // for each level

    StatsSystem::StatValues GetStatsAt(std::uint32_t level) const override;

private:
    BOOST_DESCRIBE_CLASS(GrowingCardData, (IInventoryData), (StatsWeight), (), ())
};

}  // namespace Orvane
