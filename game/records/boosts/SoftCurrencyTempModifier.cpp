#include "game/records/boosts/SoftCurrencyTempModifier.h"

#include "game/records/GameState.h"

namespace Orvane {

void SoftCurrencyTempModifier::RegisterModifier() {
    GameStateSystem::GameState::Current().CurrencyData->AddSoftModifier(*this);
}

void SoftCurrencyTempModifier::UnregisterModifier() {
    GameStateSystem::GameState::Current().CurrencyData->RemoveSoftModifier(*this);
}

}  // namespace Orvane
