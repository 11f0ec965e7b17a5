#include "game/tables/competition/LeagueDatabase.h"

#include <algorithm>
#include "game/tables/Keys.h"

namespace Orvane::League {

LeagueDatabase::Row LeagueDatabase::GetDataByID(std::uint16_t id) const {
    id = std::min(id, GetMaxLeagueID());
    while (id > 0 && !Find(id))
        --id;
    return Database::GetDataByID(id);
}

std::uint16_t LeagueDatabase::GetMaxLeagueID() const {
    const std::vector<std::uint16_t> ids = IDs();
    return ids.empty() ? std::uint16_t{0} : std::ranges::max(ids);
}

void LeagueDatabase::LoadDatas() {
    Database::LoadDatas();
    _leagueParams =
        DataLoadingHelper::LoadData<LeagueParams>(Keys::LEAGUES_PARAMS).value_or(LeagueParams());
}

}  // namespace Orvane::League
