#pragma once

#include "game/competition/LeagueData.h"
#include "game/competition/LeagueParams.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/Database.h"

namespace Orvane::League {

class LeagueDatabase : public Database<LeagueData, LeagueDatabase> {
public:
    /// The next use reads it again.
    static void Reset() { Drop(); }

    /// 0 when there are no leagues.
    std::uint16_t GetMaxLeagueID() const;
    const LeagueParams& GetLeagueParams() const { return _leagueParams; }

private:
    std::string_view Key() const override { return Keys::LEAGUES; }
    void LoadDatas() override;

    LeagueParams _leagueParams;
};

}  // namespace Orvane::League
