/*
 * Shows whether the end of the ladder is reached and how many tokens wait there, and claims them
 * on request. Nothing here listens to the record, so RefreshDisplay has to be called after it
 * changes.
 */
#include "game/economy/race_pass/RacePassSpinBonusDisplayer.h"

#include "engine/scene/Register.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/records/GameState.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/tables/economy/RacePassDatabases.h"

namespace Orvane {

REGISTER_COMPONENT(RacePassSpinBonusDisplayer);

void RacePassSpinBonusDisplayer::RefreshDisplay() {
    const auto& progress = Record<SeasonRacePassPlayerData>();
    const std::uint32_t levels =
        RacePass::RacePassSeasonDatabase::GetInstance()->GetCurrentSeasonRacePassMaxLevel();
    // With 50 as the highest level, 49 is still locked and 50 is open.
    const bool isUnlocked = progress.Level >= levels;
    const std::uint32_t tokens = progress.CountTokensToClaim();
    _lockedState->SetActive(!isUnlocked);
    _unlockedState->SetActive(isUnlocked);
    _spinBonusCounterText->SetText(std::to_string(tokens));
    // The button goes by the tokens alone, not by the lock.
    _claimButton->SetInteractable(tokens > 0);
}

void RacePassSpinBonusDisplayer::ClaimTokens() {
    RacePass::ClaimTokens(Record<SeasonRacePassPlayerData>());
}

}  // namespace Orvane
