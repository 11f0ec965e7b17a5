/*
 * Finds the drop rates of a series, whose rows are numbered from 0 while series start at 1.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/rewards/Keys.h"
#include "game/rewards/drops/DropRate.h"

namespace Orvane::Drop::Rate {

class DropRateDataBase : public Database<DropRate, DropRateDataBase> {
public:
    /// None while it has to wait.
    Row GetDropRateBySerie(std::uint16_t serieID) const {
        // Series 3 is row 2. A serieID of 0 would wrap to 65535.
        const auto id = static_cast<std::uint16_t>(serieID - 1);
        return IsAwaited(id) ? nullptr : GetDataByID(id);
    }

protected:
    std::string_view Key() const override { return Keys::DROP_RATES; }
};

}  // namespace Orvane::Drop::Rate
