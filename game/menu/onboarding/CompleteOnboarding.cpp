/*
 * Takes a player who has ended the tutorial online, and marks the tutorial as completed once that
 * has worked. CompleteOnboarding starts one run of Complete, which repeats GoOnline until it
 * succeeds or StayOffline says that there is to be no further try. GoOnline recovers an account,
 * signs in, swaps in the cloud services, asks about an older game if need be, and saves. Failures
 * travel as exceptions up to Complete, which hands them to StayOffline.
 */
#include "game/menu/onboarding/CompleteOnboarding.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "game/boot/Keys.h"
#include "game/boot/auth/AccountRecovery.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/competition/Boards.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/service/InThisGame.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/menu/onboarding/OlderGame.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingKeys.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/CloudProfileService.h"
#include "game/services/remote/CloudRemoteDataService.h"
#include "game/social/CloudFriendService.h"

namespace Orvane::OnboardingUtils {

using namespace Engine;
using namespace GameStateSystem;
using Service::InThisGame;
using Service::ServiceLocator;

namespace {

// Show and hide carry the same ID, so that they concern the same spinner.
void ShowSpinner(bool isShown) {
    EventBus<LoadingSpinnerEvent>::Raise(
        {.Show = isShown, .BlockRaycast = isShown, .LoadingID = "OnboardingEnd"});
}

// Replaces the services one after the other. If one fails, the exception ends the attempt, and
// StayOffline asks for the offline services again.
Task<> UseCloudServices() {
    ServiceLocator& services = ServiceLocator::Current();
    co_await InThisGame(
        services.RegisterOrReplaceAsync<IRemoteDataService>(MakeShare<CloudRemoteDataService>()));
    co_await InThisGame(
        services.RegisterOrReplaceAsync<IProfileService>(MakeShare<CloudProfileService>()));
    Log::Info("[ONBOARDING] Services set");
}

// In the tutorial every bike can be ridden, and he keeps the one that he rides.
void FinishRecords() {
    // The tutorial's race is no defeat to be consoled for.
    Edit<StatsData>()->HasJustLost = false;
    const auto bike = MainMenuBikeChangedEvent::BikeOfPlayer();
    // The check also keeps another attempt, after a failed save, from adding the bike twice.
    if (bike && !Record<InventoryData>().HasItem(*bike)) Edit<InventoryData>()->AddItem(*bike, 1);
}

// How GoOnline can end without failing. After StartsAgain, Finish is left out, because the player
// has taken his older game back.
enum class Outcome { IsOnline, StartsAgain };

// The order protects the older game: it is recovered first, but the save that overwrites it stands
// behind the question. Whoever wants it back leaves before FinishRecords and GlobalSave.
Task<Outcome> GoOnline() {
    ShowSpinner(true);
    Log::Info("[ONBOARDING] Trying to recover account...");
    const std::optional<GameState> older = co_await AccountRecovery::RecoverAccount();
    if (older && older->Player)
        Log::Info("[ONBOARDING] Account found with ID : " + older->Player->ID());
    Log::Info(fmt::format("[ONBOARDING] Account recovery done: account recovered = {}",
                          older ? "True" : "False"));
    // A refused sign-in is made an exception, so that it takes the same way as other failures and
    // may be tried again.
    if (!co_await InThisGame(AuthSystem::TryAuth(false)))
        throw Error("the player can't be signed in");
    co_await UseCloudServices();
    // Before the first score is asked for. Without boards he can play, too.
    const std::exception_ptr failure = co_await InThisGame(FailureOf(Boards::SetUp()));
    if (failure) Log::Exception("setting up the boards", failure);
    // Without an older game, or when it is the present one, there is nothing to choose and the
    // save follows directly.
    if (older && !OlderGame::IsPresentOne(*older)) {
        ShowSpinner(false);  // he couldn't answer below it
        if (!co_await OlderGame::AskWhetherToGoOn(*older)) {
            co_await OlderGame::TakeBack();
            co_return Outcome::StartsAgain;
        }
        Log::Info(
            "[ONBOARDING] Player chose to continue with save. Overwriting recovered account.");
        ShowSpinner(true);
    }
    const auto service = ServiceLocator::Current().Need<IGameStateService>();
    // Must precede the save, or the bike and the cleared defeat would be missing from it.
    FinishRecords();
    co_await InThisGame(service->GlobalSave());
    service->State().SetDirty();  // he has another ID now, and who shows it must hear of it
    Log::Info("[ONBOARDING] Save done");
    // Somebody may have brought him here, and waits to be his friend.
    co_await InThisGame(ServiceLocator::Current().RegisterOrReplaceAsync<Friends::IFriendService>(
        MakeShare<Friends::CloudFriendService>()));
    co_return Outcome::IsOnline;
}

void Finish() {
    InventoryData::ClearNewItemFlags();
    const auto last =
        std::ranges::find(Database(), OnboardingKeys::ONBOARDING_COMPLETED,
                          [](const Ref<OnboardingStepAsset>& step) { return step->StepKey(); });
    if (last == Database().end()) throw InvalidOperation("the tutorial has no last step");
    // The step is completed before the event is raised, so that listeners find it done.
    CompleteStep(**last);
    EventBus<OnboardingCompletedEvent>::Raise();
    Log::Info("<color=green>[ONBOARDING COMPLETED]</color>");
}

// Throwing the failure again is the way to learn its type. It must not be null, which
// rethrow_exception forbids; Complete gets here just with a real one.
bool IsCancelled(const std::exception_ptr& failure) {
    try {
        std::rethrow_exception(failure);
    } catch (const Cancelled&) {
        return true;
    } catch (...) {
        return false;
    }
}

/// True when it is to be tried again.
Task<bool> StayOffline(std::exception_ptr failure) {
    // An error on the way back is dropped, so that the first failure is still the one that is
    // logged and the player still gets his question.
    co_await FailureOf(AccountRecovery::ReturnToOfflineServices());
    ShowSpinner(false);
    // He hasn't said which game he wants. The next start asks again.
    if (IsCancelled(failure)) co_return false;
    Log::Error("[ONBOARDING] Going online has failed: " + Describe(failure));
    // The answer becomes the loop's condition in Complete.
    co_return co_await RetryRequest::Ask(
        {.TitleKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_TITLE),
         .MessageKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_MESSAGE)});
}

Task<> Complete() {
    Log::Info("[ONBOARDING] End of Onboarding");
    bool triesAgain = true;
    while (triesAgain) {
        // The task is kept in a variable, because it is read twice: FailureOf waits for it and
        // yields its exception, and Result gives the outcome if there was none.
        const Task<Outcome> online = GoOnline();
        const std::exception_ptr failure = co_await InThisGame(FailureOf(online));
        if (!failure) {
            if (online.Result() == Outcome::IsOnline) Finish();
            co_return ShowSpinner(false);
        }
        triesAgain = co_await InThisGame(StayOffline(failure));
    }
}

// Keeps the latest run, so that a further call can see whether it has ended. The holder is const,
// yet the task in it is replaced by each run.
const ForOneGame<Task<>> underWay;

}  // namespace

void CompleteOnboarding() {
    // A call during a run, even while a question is open, does nothing; two runs would sign in and
    // save side by side.
    if (!underWay->IsDone()) return;
    *underWay = Complete();
    underWay->Forget("going online after the tutorial");
}

}  // namespace Orvane::OnboardingUtils
