/*
 * Binds the generic inventory list to the bike table and adds no behaviour of its own.
 */
#pragma once

#include "game/cards/display/InventoryDisplayer.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

/// All bikes.
class BikeInventoryDisplayer final
    : public InventoryDisplayer<Bikes::BikeData, Bikes::BikeDatabase> {
    using List = InventoryDisplayer<Bikes::BikeData, Bikes::BikeDatabase>;
    // The alias is needed because macros split their lists at commas, and the template's two
    // arguments would count as two bases.
    BOOST_DESCRIBE_CLASS(BikeInventoryDisplayer, (List), (), (), ())
};

}  // namespace Orvane
