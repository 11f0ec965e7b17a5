/*
 * The table of drinks: Database does the work, and this class only supplies the key.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/records/Keys.h"
#include "game/records/cards/DrinkData.h"

namespace Orvane {

class DrinkDatabase : public Database<DrinkData, DrinkDatabase> {
    std::string_view Key() const override { return Keys::DRINKS; }
};

}  // namespace Orvane
