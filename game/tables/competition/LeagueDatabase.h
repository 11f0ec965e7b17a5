#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/LeagueData.h"
#include "game/tables/competition/LeagueParams.h"

namespace Orvane::League {

class LeagueDatabase : public Database<LeagueData, LeagueDatabase> {
public:
    /// The next use reads it again.
    static void Reset() { Drop(); }

    /// Whoever was in a league that was taken out is in the next one below.
    Row GetDataByID(std::uint16_t id) const override;
    /// 0 when there are no leagues.
    std::uint16_t GetMaxLeagueID() const;
    const LeagueParams& GetLeagueParams() const { return _leagueParams; }

private:
    std::string_view Key() const override { return Keys::LEAGUES; }
    void LoadDatas() override;
    Engine::JsonReader Reader() override;

    LeagueParams _leagueParams;
};

}  // namespace Orvane::League
