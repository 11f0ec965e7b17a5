/*
 * Binds DrinkData to the shared Database base and names Keys::DRINKS as the key of its table.
 */
#pragma once

#include "game/cards/DrinkData.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/Database.h"

namespace Orvane {

class DrinkDatabase : public Database<DrinkData, DrinkDatabase> {
    std::string_view Key() const override { return Keys::DRINKS; }
};

}  // namespace Orvane
