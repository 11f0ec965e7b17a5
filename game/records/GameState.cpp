#include "game/records/GameState.h"

#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"

namespace Orvane::GameStateSystem {

GameState& GameState::Current() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    // While the game restarts, whoever still works on its old state ends without a word.
    if (Service::IsRebooting() && !services.Has<IGameStateService>()) throw Engine::Cancelled();
    return services.Need<IGameStateService>()->State();
}

void GameState::Dispose() {
    const auto end = [](const auto&... records) { ((records ? records->Dispose() : void()), ...); };
    end(LocalData, Player, Stats, Inventory, SeriesPlayerData, GrandPrixPlayerDatas, CurrencyData,
        AllTeamsData, LeagueGameStateData, ChallengesGameStateData, DailyData, SeasonData,
        SeasonRacePassPlayerData, TemporaryModifiersData, Buddies, RecentOpponentsData);
}

}  // namespace Orvane::GameStateSystem
