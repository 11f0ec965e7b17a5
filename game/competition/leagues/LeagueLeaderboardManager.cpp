/*
 * Loads the league board along with its screen, and leaves the screen by running a command
 * sequence.
 */
#include "game/competition/leagues/LeagueLeaderboardManager.h"

#include "engine/scene/Register.h"

namespace Orvane::League {

REGISTER_COMPONENT(LeagueLeaderboardManager);

Engine::Task<> LeagueLeaderboardManager::OnLoadingComplete() {
    return _leagueLeaderboardDisplayer->LoadAsync();
}

void LeagueLeaderboardManager::GoBackToHUB() {
    if (!_backButton->IsInteractable) return;
    // Switched off before the commands run, so a second press ends at the check above.
    _backButton->SetInteractable(false);
    _hubCommandSequencer->ExecuteCommands();
}

}  // namespace Orvane::League
