#include "game/menu/popups/PopupManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/race/state/RaceStateController.h"
#include "game/records/GameState.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(PopupManager);

Engine::Task<> PopupManager::OnLoadingComplete() {
    const Race::RaceStateController* const race = Race::RaceStateController::Instance();
    if (race && race->RaceTireSelectionState)
        race->RaceTireSelectionState->OnCompleted.Add(*this,
                                                      [this] { _unloadSequencer->ExecuteSync(); });
    if (!OnboardingUtils::IsInTutorial())
        _sceneLoadingService->OnSetupComplete.Add(*this, &PopupManager::ShowPopupAdDrinks);
    return {};
}

void PopupManager::ShowPopupAdDrinks() {
    _sceneLoadingService->OnSetupComplete.Remove(*this, &PopupManager::ShowPopupAdDrinks);
    if (!Record<StatsData>().HasJustLost) return;
    Change<StatsData>([](auto& stats) { stats.HasJustLost = false; });
    EventBus<OnAdControllerRequested>::Raise({AdStreakReward::DRINKS});
}

}  // namespace Orvane
