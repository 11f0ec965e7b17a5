/*
 * Judges whether a game state is fit to be kept as a backup: every needed record loaded, and after
 * the tutorial more than one inventory item.
 */
#include "game/saving/GameStateUtils.h"

#include <algorithm>

#include "game/records/Inventory.h"
#include "game/records/LocalData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/StoredRecord.h"

namespace Orvane::GameStateSystem::GameStateUtils {

bool IsValid(const GameState& gameState) {
    if (OnboardingUtils::IsInTutorial()) return true;
    return gameState.Inventory && gameState.Inventory->Data->Items.size() > 1;
}

bool IsComplete(const GameState& gameState) {
    // Records without Take don't count, as the backup skips them.
    return gameState.LocalData && std::ranges::all_of(StoredRecord::All(), [&](const auto& record) {
               return !record.Take || record.IsThere(gameState);
           });
}

}  // namespace Orvane::GameStateSystem::GameStateUtils
