#include "game/records/boosts/TrophyTempModifier.h"

#include "game/records/GameState.h"

namespace Orvane {

void TrophyTempModifier::RegisterModifier() {
    GameStateSystem::GameState::Current().SeriesPlayerData->AddTrophyModifier(*this);
}

void TrophyTempModifier::UnregisterModifier() {
    GameStateSystem::GameState::Current().SeriesPlayerData->RemoveTrophyModifier(*this);
}

}  // namespace Orvane
