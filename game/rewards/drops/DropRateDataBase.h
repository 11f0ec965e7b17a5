#pragma once

#include "game/core/data/Database.h"
#include "game/rewards/Keys.h"
#include "game/rewards/drops/DropRate.h"

namespace Orvane::Drop::Rate {

class DropRateDataBase : public Database<DropRate, DropRateDataBase> {
public:
    /// None when the table is empty.
    Row GetDropRateBySerie(std::uint16_t serieID) const {
        return IsEmpty() ? nullptr : GetDataByID(static_cast<std::uint16_t>(serieID - 1));
    }

protected:
    std::string_view Key() const override { return Keys::DROP_RATES; }
    Engine::JsonReader Reader() override { return {}; }
};

}  // namespace Orvane::Drop::Rate
