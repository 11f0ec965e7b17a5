#include "game/menu/onboarding/OlderGame.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/Reboot.h"
#include "game/core/text/PlainName.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/cards/AllTeamsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::OlderGame {

using GameStateSystem::GameState;

namespace {

// Any record but the cards may be missing, or hold what this version no longer knows.
AccountRecoveryPopupEvent Describe(const GameState& found) {
    AccountRecoveryPopupEvent request{.ID = Engine::Cloud::Backend::Current().Accounts->PlayerId(),
                                      .Answer = Engine::MakeShare<AccountChoice>()};
    if (found.Player) {
        request.TeamName = PlainName(found.Player->Name);
        request.Country = found.Player->Country;
    }
    if (found.AllTeamsData && !found.AllTeamsData->teamConfigs.empty()) {
        const Teams::Team& team = found.AllTeamsData->GetSelectedTeam();
        if (team.PilotA && team.PilotB) request.TeamScore = team.GetScore();
    }
    if (found.LeagueGameStateData)
        if (const auto league = found.LeagueGameStateData->GetLeagueData())
            request.League = league->NameKey;
    if (found.SeriesPlayerData)
        request.Series = std::to_string(found.SeriesPlayerData->GetMostAdvancedSerieID());
    return request;
}

}  // namespace

bool IsPresentOne(const GameState& found) {
    return found.Player && found.Player->JoinedDate == Record<PlayerData>().JoinedDate;
}

Engine::Task<bool> AskWhetherToGoOn(const GameState& found) {
    if (EventBus<AccountRecoveryPopupEvent>::CountListeners() == 0)
        throw Engine::InvalidOperation("there is no popup to ask about an older game");
    const AccountRecoveryPopupEvent request = Describe(found);
    EventBus<AccountRecoveryPopupEvent>::Raise(request);
    const bool goesOn = co_await request.Answer->Completion.Task();
    Engine::Log::Info(goesOn ? "[ONBOARDING] Player chose to continue with save. Overwriting "
                               "recovered account."
                             : "[ONBOARDING] Player chose to prevent save. Recovered account will "
                               "be loaded on reboot.");
    co_return goesOn;
}

Engine::Task<> TakeBack() {
    OnboardingUtils::CompleteAll();
    return Service::Reboot(Service::PendingSaves::Drop);
}

}  // namespace Orvane::OlderGame
