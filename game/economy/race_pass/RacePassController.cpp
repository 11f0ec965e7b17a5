/*
 * Binds the race pass panel to the season's record and, with each update of the UI, sets or
 * removes the notification flag for rewards that wait.
 */
#include "game/economy/race_pass/RacePassController.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/ui/notifications/ChipNotificationHelper.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(RacePassController);

const RacePassPlayerData& RacePassController::Progress() const {
    return Record<SeasonRacePassPlayerData>();
}

void RacePassController::UpdateUI() {
    RacePassControllerBase::UpdateUI();
    _spinBonusDisplayer->RefreshDisplay();
    // Extras returns a null pointer when there are no wheel tokens, so tokens alone are enough to
    // keep the flag.
    const bool hasAny = Progress().HasAnyRewardToClaim() || Extras();
    (hasAny ? ChipNotificationHelper::AddFlag
            : ChipNotificationHelper::RemoveFlag)(LocalSave::AVAILABLE_RACE_PASS);
}

Engine::Object* RacePassController::Extras() const {
    const bool hasTokens = Record<SeasonRacePassPlayerData>().CountTokensToClaim() > 0;
    return hasTokens ? &_spinBonusDisplayer->GetObject() : nullptr;
}

}  // namespace Orvane::RacePass
