/*
 * Calls RaceManager's SetupGridStart when the tyre choice begins and SetupTirePlayerTires when it
 * is completed; a cancelled choice skips the latter.
 */
#include "game/race/state/RaceTireSelectionState.h"

#include "game/race/RaceManager.h"

namespace Orvane::Race {

void RaceTireSelectionState::OnStateStarted() {
    TireSelectionState::OnStateStarted();
    RaceManager::Instance()->SetupGridStart();
}

void RaceTireSelectionState::OnStateCompleted() {
    TireSelectionState::OnStateCompleted();
    RaceManager::Instance()->SetupTirePlayerTires();
}

}  // namespace Orvane::Race
