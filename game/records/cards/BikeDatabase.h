/*
 * The table of bikes: Database does the work, and this class only supplies the key.
 */
#pragma once

#include "game/core/Keys.h"
#include "game/core/data/Database.h"
#include "game/records/cards/BikeData.h"

namespace Orvane::Bikes {

class BikeDatabase : public Database<BikeData, BikeDatabase> {
    std::string_view Key() const override { return Keys::BIKES; }
};

}  // namespace Orvane::Bikes
