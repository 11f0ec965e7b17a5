#pragma once

#include "engine/ui/Button.h"
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/scenes/BaseSceneManager.h"

namespace Orvane::League {

/// The player's league as a screen of its own, between a duel and the menu.
class LeagueLeaderboardManager final : public BaseSceneManager {
public:
    /// The first press counts.
    void GoBackToHUB();

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    Engine::Ref<League::LeagueLeaderboardDisplayer> _leagueLeaderboardDisplayer;
    Engine::Ref<Engine::Button> _backButton;
    Engine::Ref<CommandSequencer> _hubCommandSequencer;

    BOOST_DESCRIBE_CLASS(LeagueLeaderboardManager, (BaseSceneManager), (GoBackToHUB), (),
                         (_leagueLeaderboardDisplayer, _backButton, _hubCommandSequencer))
};

}  // namespace Orvane::League
