#include "game/economy/wheel/WheelSpinSceneManager.h"

#include "engine/scene/Register.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/wheel/BookSpin.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinSceneManager);

using GameStateSystem::GameState;

namespace {

/// A mark in the menu while there are tokens.
void MarkTokens() {
    const GameState& state = GameState::Current();
    if (state.CurrencyData->HasWheelSpinCurrency()) {
        Edit<LocalData>()->AddChipNotificationFlag(
            LocalSave::ChipNotification::WHEEL_SPIN_AVAILABLE);
    } else {
        Edit<LocalData>()->RemoveChipNotificationFlag(
            LocalSave::ChipNotification::WHEEL_SPIN_AVAILABLE);
    }
}

}  // namespace

Engine::Task<> WheelSpinSceneManager::LoadPage() {
    Record<CurrencyData>().OnBecomeDirty.Add(*this, &MarkTokens);
    MarkTokens();  // a race may have brought some
    // The popup of rewards is a scene of its own, which may come later.
    Service::ServiceLocator::Current()
        .Need<SceneLoading::ISceneLoadingService>()
        ->OnSetupComplete.Add(*this, [this] { _mayHaveLeftReward = true; });
    return {};
}

void WheelSpinSceneManager::Show(MainMenuSceneOffset direction) {
    MainMenu3DSceneManager::Show(direction);
    DailyData::ResetDataIfNeeded();
    _uiController->Init();
}

void WheelSpinSceneManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    if (HasFocus()) {
        _uiController->CancelSpin();
        _mayHaveLeftReward = true;
    }
    MainMenu3DSceneManager::Hide(direction);
}

// Never while pages change: a pack asks for its own page.
void WheelSpinSceneManager::OnFrame() {
    if (!_mayHaveLeftReward || HasFocus()) return;
    _mayHaveLeftReward = false;
    CollectSpin(true);
}

}  // namespace Orvane::WheelSpin
