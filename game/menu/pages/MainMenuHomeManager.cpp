/*
 * Decides what the home page puts before the player, and when. Once the scenes are set up, Welcome
 * waits for the player's choice and then tries the wheel and the popups; Show tries the popups
 * again. Two flags remember what had to wait, and OnFrame takes them up at its regular looks,
 * where it also settles a season that is due to end. The coroutines hold a reference to the page
 * and test it after waiting, since the page may be gone by then.
 */
#include "game/menu/pages/MainMenuHomeManager.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/boot/auth/PlayerChoice.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/navigation/MainMenuTransitionManager.h"
#include "game/menu/rating/OnRateUsRequested.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/LocalData.h"
#include "game/records/competition/OnSeasonEndEvent.h"
#include "game/records/competition/SettleDayAndSeason.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuHomeManager);

using GameStateSystem::GameState;

Engine::Task<> MainMenuHomeManager::LoadPage() {
    // The popups are scenes of their own, which may come later.
    Service::ServiceLocator::Current()
        .Need<SceneLoading::ISceneLoadingService>()
        ->OnSetupComplete.Add(*this, &MainMenuHomeManager::Welcome);
    return {};
}

void MainMenuHomeManager::Show(MainMenuSceneOffset direction) {
    MainMenuSceneManager::Show(direction);
    DailyData::ResetDataIfNeeded();
    TryShowPopups();
}

void MainMenuHomeManager::Welcome() {
    WelcomeToOneGame().Forget("welcoming the player");
}

Engine::Task<> MainMenuHomeManager::WelcomeToOneGame() {
    // He may have two, and what follows is only of this one.
    const Engine::Ref<MainMenuHomeManager> self(this);
    co_await PlayerChoice::AskInMenu();
    if (!self || Service::IsRebooting()) co_return;
    const GameState& state = GameState::Current();
    // A script finds the menu at Home.
    if (!Engine::Application::Options().Script.empty()) UpdateHasJustBootedFlag();
    // What he has left lying comes first.
    _isWheelCovered = !state.Inventory->Data->WaitingBoosters.empty() ||
                      state.DailyData->WheelReward || Season::FindClaimableSeason();
    if (!_isWheelCovered) TryShowWheelSpin();
    TryShowPopups();
}

void MainMenuHomeManager::TryShowWheelSpin() {
    const GameState& state = GameState::Current();
    // Read before the flag is cleared, or the spin would never be due. The flag goes even if there
    // is no spin now, so one start leads to the wheel at most once.
    const bool isDue = state.LocalData->HasJustBooted && !OnboardingUtils::IsInTutorial() &&
                       !state.DailyData->FreeWheelSpinRewardClaimed;
    UpdateHasJustBootedFlag();
    if (isDue)
        EventBus<MainMenuCategoryChangedEvent>::Raise(
            {.SceneType = MainMenuScene::WheelSpin, .Forced = true});
}

void MainMenuHomeManager::UpdateHasJustBootedFlag() {
    Record<LocalData>().HasJustBooted = false;
}

void MainMenuHomeManager::TryShowPopups() {
    if (OnboardingUtils::IsInTutorial())
        return Engine::Log::Info("Offline mode detected, skipping popups.");
    // One thing after the other, the greatest first.
    if (const auto* const result = Season::FindClaimableSeason()) {
        const auto packs =
            Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
        // While packs are held up, the season's end is not raised. The flag has OnFrame call this
        // method again, which sets it anew until the hold is over.
        _isSeasonEndCovered = packs->IsHeldUp();
        if (IsVisible() && !_isSeasonEndCovered)
            EventBus<OnSeasonEndEvent>::Raise({.Data = *result});
        // The request for a rating stays set and waits for a call that finds no claimable season.
        return;
    }
    if (Record<LocalData>().MustRate) {
        // Cleared before the event goes out, so that one request asks only once.
        Edit<LocalData>()->MustRate = false;
        EventBus<OnRateUsRequested>::Raise();
    }
}

bool MainMenuHomeManager::IsInView() {
    const auto* const pages = Engine::Scenes::FindFirst<MainMenuTransitionManager>();
    return pages && pages->CurrentScene() == MainMenuScene::Home &&
           !Season::FindClaimableSeason() &&
           !Service::ServiceLocator::Current()
                .Need<Boosters::IBoosterDeliveryService>()
                ->IsHeldUp();
}

// A season may end while the menu is open.
void MainMenuHomeManager::OnFrame() {
    constexpr float Interval = 1;  // s
    // Counts down in unscaled time, so a slowed or stopped game clock does not delay it. From 1 s
    // with frames of 0.4 s it goes 0.6, 0.2, -0.2, and the third frame looks.
    _untilNextLook -= Engine::Time::UnscaledFrameTime();
    if (_untilNextLook > 0) return;
    _untilNextLook = Interval;
    if (OnboardingUtils::IsInTutorial()) return;
    if (Record<CurrentSeasonData>().IsResetDue()) return EndSeason().Forget("the end of a season");
    // Cleared before the call, because TryShowPopups may set it again.
    if (std::exchange(_isSeasonEndCovered, false)) TryShowPopups();
    if (!_isWheelCovered || !IsInView()) return;
    _isWheelCovered = false;
    TryShowWheelSpin();
}

Engine::Task<> MainMenuHomeManager::EndSeason() {
    constexpr float LongestPause = 30;  // s, after a failure
    // Keeps OnFrame from settling again for 30 s while this is under way. If the settling throws,
    // the last line is not reached and the next try waits for the rest of that time. Otherwise the
    // next frame looks at once and, through the flag below, tries the popups.
    _untilNextLook = LongestPause;
    _isSeasonEndCovered = true;  // until it has ended, for which a board may care as well
    const Engine::Ref<MainMenuHomeManager> self(this);
    co_await GameStateSystem::SettleDayAndSeason();
    if (self) _untilNextLook = 0;
}

}  // namespace Orvane
