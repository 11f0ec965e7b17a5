#include "game/tables/competition/LeagueDatabase.h"

#include <algorithm>
#include "game/tables/Keys.h"

namespace Orvane::League {

LeagueDatabase::Row LeagueDatabase::GetDataByID(std::uint16_t id) const {
    return Database::GetDataByID(std::min(id, GetMaxLeagueID()));
}

std::uint16_t LeagueDatabase::GetMaxLeagueID() const {
    return static_cast<std::uint16_t>(std::max<std::size_t>(IDs().size(), 1) - 1);
}

void LeagueDatabase::LoadDatas() {
    Database::LoadDatas();
    _leagueParams =
        DataLoadingHelper::LoadData<LeagueParams>(Keys::LEAGUES_PARAMS).value_or(LeagueParams());
}

}  // namespace Orvane::League
