/*
 * Binds InventoryDisplayer to a data type and its database, once for riders and once for bike
 * parts. The list of parts also narrows its data to one type.
 */
#pragma once

#include "game/cards/display/InventoryDisplayer.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {

class PilotInventoryDisplayer final : public InventoryDisplayer<PilotData, PilotDatabase> {
    using List = InventoryDisplayer<PilotData, PilotDatabase>;
    BOOST_DESCRIBE_CLASS(PilotInventoryDisplayer, (List), (), (), ())
};

/// The parts of one type.
class BikePartInventoryDisplayer final : public InventoryDisplayer<BikePartData, BikePartDatabase> {
    using List = InventoryDisplayer<BikePartData, BikePartDatabase>;

protected:
    // The filtered parts must be in _datas before the base sorts, or the order would be made for
    // the wrong set.
    void Sort() override {
        _datas = BikePartDatabase::GetInstance()->GetFilteredDatas(_bikePartType);
        List::Sort();
    }

private:
    BikePartType _bikePartType = BikePartType::ENGINE;

    BOOST_DESCRIBE_CLASS(BikePartInventoryDisplayer, (List), (), (), (_bikePartType))
};

}  // namespace Orvane
