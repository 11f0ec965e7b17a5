/*
 * Adds this boost to the trophy modifiers of the current game state, and removes the same object
 * again.
 */
#include "game/cards/boosts/TrophyTempModifier.h"

#include "game/gamestate/GameState.h"

namespace Orvane {

void TrophyTempModifier::RegisterModifier() {
    GameStateSystem::GameState::Current().SeriesPlayerData->AddTrophyModifier(*this);
}

void TrophyTempModifier::UnregisterModifier() {
    GameStateSystem::GameState::Current().SeriesPlayerData->RemoveTrophyModifier(*this);
}

}  // namespace Orvane
