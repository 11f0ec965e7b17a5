/*
 * Ties the bike rows to the remote table BIKES; the rest comes from Database.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/cards/BikeData.h"

namespace Orvane::Bikes {

class BikeDatabase : public Database<BikeData, BikeDatabase> {
    std::string_view Key() const override { return Keys::BIKES; }
};

}  // namespace Orvane::Bikes
