/*
 * Chooses the race pass for a weekend and brings the two names that a table may use for its levels
 * down to one.
 */
#include "game/tables/economy/RacePassDatabases.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane::RacePass {

std::shared_ptr<GrandPrixRacePassData> GrandPrixRacePassDatabase::GetGrandPrixRacePass(
    std::uint16_t grandPrixID) const {
    const std::shared_ptr<GrandPrixData> weekend =
        GrandPrixDatabase::GetInstance()->Find(grandPrixID);
    // A weekend missing from its own table also falls through to the first pass.
    if (std::shared_ptr<GrandPrixRacePassData> own = weekend ? Find(weekend->ID) : nullptr)
        return own;
    const std::vector<std::uint16_t> ids = IDs();
    return ids.empty() ? nullptr : Find(ids.front());
}

void GrandPrixRacePassDatabase::LoadDatas() {
    RacePassDatabase::LoadDatas();
    // GetLevelByIndex reads racePassLevels alone; levels under the other name replace what is
    // there.
    for (const std::shared_ptr<GrandPrixRacePassData>& pass : Items())
        if (!pass->GrandPrixRacePassLevels.empty())
            pass->racePassLevels = std::move(pass->GrandPrixRacePassLevels);
}

}  // namespace Orvane::RacePass
