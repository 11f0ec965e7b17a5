#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/SeasonData.h"

namespace Orvane::Season {

class SeasonsDatabase : public Database<SeasonData, SeasonsDatabase> {
public:
    /// The next use reads it again.
    static void Reset() { Drop(); }

    /// None when the table lacks it.
    std::shared_ptr<SeasonData> GetCurrentSeason() const;
    std::shared_ptr<SeasonData> GetSeasonByNumber(std::int32_t seasonNumber) const;

private:
    std::string_view Key() const override { return Keys::SEASONS; }
};

}  // namespace Orvane::Season
