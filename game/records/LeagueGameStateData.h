#pragma once

#include <memory>

#include "game/records/IGameStateData.h"
#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::League {
struct LeagueData;
}

namespace Orvane::GameStateSystem {

/// Where the player stands among the leagues.
class LeagueGameStateData : public IGameStateData {
public:
    LeagueGameStateData();

    std::uint16_t CurrentPlayerLeagueID = 0;
    std::string CurrentPlayerSerieLeague;  // not empty: his league's board is split by series
    League::LeagueLeaderboardTier CurrentPlayerTier = League::LeagueLeaderboardTier::BOTTOM;

    /// Makes a record for a new player.
    static Engine::Share<LeagueGameStateData> CreateDefaultLeagueGameStateData();

    /// A plain grey one while the table can't be read: without a picture, a board or rewards.
    std::shared_ptr<League::LeagueData> GetLeagueData() const;
    /// Moves the player as his place on the finished board says.
    void UpdateLeagueID(League::LeagueLeaderboardTier previousTier);

    std::string ToString() const;

private:
    BOOST_DESCRIBE_CLASS(LeagueGameStateData, (IGameStateData),
                         (CurrentPlayerLeagueID, CurrentPlayerSerieLeague, CurrentPlayerTier), (),
                         ())
};

}  // namespace Orvane::GameStateSystem
