#pragma once

#include "game/cards/BikeDatabase.h"
#include "game/cards/display/InventoryDisplayer.h"

namespace Orvane {

/// All bikes.
class BikeInventoryDisplayer final
    : public InventoryDisplayer<Bikes::BikeData, Bikes::BikeDatabase> {
    using List = InventoryDisplayer<Bikes::BikeData, Bikes::BikeDatabase>;
    BOOST_DESCRIBE_CLASS(BikeInventoryDisplayer, (List), (), (), ())
};

}  // namespace Orvane
