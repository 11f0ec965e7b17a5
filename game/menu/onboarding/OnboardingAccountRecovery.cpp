#include "game/menu/onboarding/OnboardingAccountRecovery.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/boot/auth/AccountRecovery.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/Reboot.h"
#include "game/menu/onboarding/OlderGame.h"
#include "game/ui/notifications/ShortMessage.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingAccountRecovery);

using GameStateSystem::GameState;

void OnboardingAccountRecovery::TryRecoverAccount() {
    _accountRecoveryButton->SetActive(false);
    Recover().Forget("looking for an older game");
}

Engine::Task<> OnboardingAccountRecovery::Recover() {
    const Engine::Task<std::optional<GameState>> search = AccountRecovery::RecoverAccount();
    if (const std::exception_ptr failure = co_await Engine::FailureOf(search)) {
        Engine::Log::Error("The search for an older game has failed: " + Engine::Describe(failure));
        EventBus<ShortMessageEvent>::Raise({.Key = "Onboarding.LookFailed"});
        if (IsAlive()) _accountRecoveryButton->SetActive(true);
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
