#pragma once

#include <vector>

#include "game/tables/cards/BikePartData.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane {

/// One or more levels of a card with which it would beat what stands in its place now.
struct UpgradePlan {
    std::shared_ptr<IInventoryData> Card;
    std::uint32_t Level;  // after it
    std::uint32_t Price;  // in coins
    float Gain;           // of the line-up's score for each coin
};

/// What a sensible player makes of his cards; made-up players follow it.
struct LineUpPlan {
    static LineUpPlan Make();

    std::vector<std::shared_ptr<PilotData>> Riders;    // the best two
    std::vector<std::shared_ptr<BikePartData>> Parts;  // the best of each type
    std::vector<UpgradePlan> Upgrades;                 // those that pay best first

    /// The first one that leaves him these coins; none when he has to save.
    const UpgradePlan* FindAffordable(std::uint64_t coinsKept) const;
    bool Has(Rarity rarity) const;
};

}  // namespace Orvane
