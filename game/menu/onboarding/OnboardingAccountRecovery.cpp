#include "game/menu/onboarding/OnboardingAccountRecovery.h"

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "engine/scene/Register.h"
#include "game/boot/auth/AccountRecovery.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/Reboot.h"
#include "game/menu/onboarding/OlderGame.h"
#include "game/ui/notifications/ShortMessage.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingAccountRecovery);

using GameStateSystem::GameState;

namespace {

/// Fails, too, when the cloud has signed in a new player in place of the platform's, whose game may
/// be there all the same.
Engine::Task<std::optional<GameState>> Search() {
    std::optional<GameState> found = co_await AccountRecovery::RecoverAccount();
    const bool isOnPlatform = Engine::Cloud::IGamesPlatform::Current()->IsAuthenticated();
    if (found || !isOnPlatform || AuthSystem::IsTiedToPlatform()) co_return found;
    // Or he would have to choose between the new player and whom the next search finds.
    const auto accounts = Engine::Cloud::Backend::Current().Accounts;
    if (accounts->IsSignedIn()) co_await accounts->SignOut(true);
    throw Engine::InvalidOperation("the cloud didn't sign in the platform's player");
}

}  // namespace

void OnboardingAccountRecovery::TryRecoverAccount() {
    _accountRecoveryButton->SetActive(false);
    Recover().Forget("looking for an older game");
}

Engine::Task<> OnboardingAccountRecovery::Recover() {
    const Engine::Task<std::optional<GameState>> search = Search();
    if (const std::exception_ptr failure = co_await Engine::FailureOf(search)) {
        Engine::Log::Error("The search for an older game has failed: " + Engine::Describe(failure));
        if (!IsAlive()) co_return;  // the end of the tutorial looks again
        EventBus<ShortMessageEvent>::Raise({.Key = "Onboarding.LookFailed"});
        _accountRecoveryButton->SetActive(true);
        co_return;
    }
    const std::optional<GameState>& found = search.Result();
    if (!found) {
        if (IsAlive()) _nothingFound->SetActive(true);
        co_return;
    }
    const Engine::Task<bool> goesOn = OlderGame::AskWhetherToGoOn(*found);
    const bool hasAnswered = !co_await Engine::FailureOf(goesOn);
    if (Service::IsRebooting()) co_return;
    if (hasAnswered && !goesOn.Result()) co_return co_await OlderGame::TakeBack();
    if (hasAnswered)
        Engine::Log::Info(
            "[ONBOARDING] Player chose to continue with new account. Overwriting recovered "
            "account.");
    co_await AccountRecovery::ReturnToOfflineServices();
}

}  // namespace Orvane
