/*
 * Sets up the grid and the player's tyres as the state starts, then completes it without asking
 * anybody.
 */
#include "game/race/state/OnboardingRaceTireSelectionState.h"

#include "game/race/RaceManager.h"

namespace Orvane::Race {

void OnboardingRaceTireSelectionState::OnStateStarted() {
    TireSelectionState::OnStateStarted();
    RaceManager::Instance()->SetupGridStart();
    RaceManager::Instance()->SetupTirePlayerTires();
    Complete();
}

}  // namespace Orvane::Race
