#pragma once

#include "game/competition/leagues/LeaderboardEntryDisplayer.h"
#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::League {

/// A player on the board of a league, with what his score is made of.
class LeagueLeaderboardEntry final : public LeaderboardEntryDisplayer {
public:
    void Load(const Engine::Cloud::BoardEntry& entry, LeagueLeaderboardTier zone,
              bool isWinningRacePass);

protected:
    /// Only players of one league share a board.
    std::optional<std::uint16_t> PopupLeagueId() const override;

private:
    Engine::Ref<Engine::Label> _winsText;
    Engine::Ref<Engine::Label> _avgPointsText;
    // Of the rank.
    Engine::Color _premiumPassColor{1, 1, 0, 1};
    Engine::Color _gradationColor{0, 0.925f, 0.463f, 1};
    Engine::Color _relegationColor{0.863f, 0, 0, 1};

    BOOST_DESCRIBE_CLASS(LeagueLeaderboardEntry, (LeaderboardEntryDisplayer), (), (),
                         (_winsText, _avgPointsText, _premiumPassColor, _gradationColor,
                          _relegationColor))
};

}  // namespace Orvane::League
