/*
 * Settles which game goes on when the account holds one: it compares the found game with the
 * present one, asks the player, and reboots if he wants the older.
 */
#include "game/menu/onboarding/OlderGame.h"

#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/boot/auth/PlayerChoice.h"
#include "game/core/service/Reboot.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::OlderGame {

using GameStateSystem::GameState;

// The joined date alone tells whether both are the same game; one without player data never
// matches.
bool IsPresentOne(const GameState& found) {
    return found.Player && found.Player->JoinedDate == Record<PlayerData>().JoinedDate;
}

Engine::Task<bool> AskWhetherToGoOn(const GameState& found) {
    const bool goesOn = co_await PlayerChoice::WhetherToGoOnWithNewGame(
        found, Engine::Cloud::Backend::Current().Accounts->PlayerId());
    if (!goesOn)
        Engine::Log::Info(
            "[ONBOARDING] Player chose to prevent save. Recovered account will be loaded on "
            "reboot.");
    co_return goesOn;
}

Engine::Task<> TakeBack() {
    OnboardingUtils::CompleteAll();
    Engine::Log::Info("[ONBOARDING] Cleaning up Service Locator...");
    Engine::Log::Info("[ONBOARDING] Rebooting the game.");
    // Pending saves are dropped so that the new game isn't written.
    return Service::Reboot(Service::PendingSaves::Drop);
}

}  // namespace Orvane::OlderGame
