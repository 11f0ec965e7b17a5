/*
 * The table of riders: Database does the work, and this class only supplies the key.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/records/Keys.h"
#include "game/records/cards/PilotData.h"

namespace Orvane {

class PilotDatabase : public Database<PilotData, PilotDatabase> {
    std::string_view Key() const override { return Keys::PILOTS; }
};

}  // namespace Orvane
