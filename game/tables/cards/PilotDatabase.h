/*
 * Ties the rider rows to the remote table PILOTS; the rest comes from Database.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane {

class PilotDatabase : public Database<PilotData, PilotDatabase> {
    std::string_view Key() const override { return Keys::PILOTS; }
};

}  // namespace Orvane
