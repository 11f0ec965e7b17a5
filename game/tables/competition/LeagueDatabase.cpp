/*
 * Loads the leagues with their common parameters and finds a player's league even if its row is
 * gone.
 */
#include "game/tables/competition/LeagueDatabase.h"

#include <algorithm>
#include "game/tables/Keys.h"

namespace Orvane::League {

LeagueDatabase::Row LeagueDatabase::GetDataByID(std::uint16_t id) const {
    // With leagues 0, 1 and 3, an id of 2 gives 1 and an id of 9 gives 3. League 0 is left to the
    // base class.
    for (std::uint16_t league = std::min(id, GetMaxLeagueID()); league > 0; --league)
        if (Row row = Find(league)) return row;
    return Database::GetDataByID(0);
}

std::uint16_t LeagueDatabase::GetMaxLeagueID() const {
    const std::vector<std::uint16_t> ids = IDs();
    return ids.empty() ? 0 : std::ranges::max(ids);
}

Engine::JsonReader LeagueDatabase::Reader() {
    return OneByOne<std::shared_ptr<RewardSystem::Reward>>();
}

void LeagueDatabase::LoadDatas() {
    Database::LoadDatas();
    // Parameters that can't be loaded fall back to their defaults.
    _leagueParams =
        DataLoadingHelper::LoadData<LeagueParams>(Keys::LEAGUES_PARAMS).value_or(LeagueParams());
}

}  // namespace Orvane::League
