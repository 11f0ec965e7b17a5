/*
 * Calls RaceManager's PauseSensors(true) when the tyre choice starts and SetupTirePlayerTires when
 * it is completed, both after the base's own work.
 */
#include "game/race/state/TimedSessionTireSelectionState.h"

#include "game/race/RaceManager.h"

namespace Orvane::Race {

void TimedSessionTireSelectionState::OnStateStarted() {
    TireSelectionState::OnStateStarted();
    RaceManager::Instance()->PauseSensors(true);
}

void TimedSessionTireSelectionState::OnStateCompleted() {
    TireSelectionState::OnStateCompleted();
    RaceManager::Instance()->SetupTirePlayerTires();
}

}  // namespace Orvane::Race
