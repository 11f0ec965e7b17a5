/*
 * Adds this boost to the soft currency modifiers of the current game state, and removes the same
 * object again.
 */
#include "game/cards/boosts/SoftCurrencyTempModifier.h"

#include "game/gamestate/GameState.h"

namespace Orvane {

void SoftCurrencyTempModifier::RegisterModifier() {
    GameStateSystem::GameState::Current().CurrencyData->AddSoftModifier(*this);
}

void SoftCurrencyTempModifier::UnregisterModifier() {
    GameStateSystem::GameState::Current().CurrencyData->RemoveSoftModifier(*this);
}

}  // namespace Orvane
