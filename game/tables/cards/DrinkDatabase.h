/*
 * Ties the drink rows to the remote table DRINKS; the rest comes from Database.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane {

class DrinkDatabase : public Database<DrinkData, DrinkDatabase> {
    std::string_view Key() const override { return Keys::DRINKS; }
};

}  // namespace Orvane
