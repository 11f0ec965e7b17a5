#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/cards/BikePartData.h"

namespace Orvane {

class BikePartDatabase : public Database<BikePartData, BikePartDatabase> {
public:
    /// The parts of a type, in the table's order.
    const std::vector<Row>& GetFilteredDatas(BikePartType type) const;
    /// The first part of a type; 0 when there is none.
    std::uint16_t GetDefaultPartID(BikePartType type) const;

protected:
    std::string_view Key() const override { return Keys::BIKEPARTS; }
    void LoadDatas() override;

private:
    Engine::OrderedMap<BikePartType, std::vector<Row>> _filteredDatas;
};

}  // namespace Orvane
