#include "game/economy/race_pass/RacePassController.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/ui/notifications/ChipNotificationHelper.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(RacePassController);

using GameStateSystem::GameState;

RacePassPlayerData& RacePassController::Progress() const {
    return *GameState::Current().SeasonRacePassPlayerData;
}

void RacePassController::UpdateUI() {
    RacePassControllerBase::UpdateUI();
    _spinBonusDisplayer->RefreshDisplay();
    const bool hasAny = Progress().HasAnyRewardToClaim() || Extras();
    (hasAny ? ChipNotificationHelper::AddFlag
            : ChipNotificationHelper::RemoveFlag)(LocalSave::AVAILABLE_RACE_PASS);
}

Engine::Object* RacePassController::Extras() const {
    const bool hasTokens = CountTokensToClaim(*GameState::Current().SeasonRacePassPlayerData) > 0;
    return hasTokens ? &_spinBonusDisplayer->GetObject() : nullptr;
}

}  // namespace Orvane::RacePass
