#include "game/records/boosts/RPTempModifier.h"

#include "game/records/GameState.h"

namespace Orvane {

void RPTempModifier::RegisterModifier() {
    GameStateSystem::GameState::Current().SeasonRacePassPlayerData->AddRacePointModifier(*this);
}

void RPTempModifier::UnregisterModifier() {
    GameStateSystem::GameState::Current().SeasonRacePassPlayerData->RemoveRacePointModifier(*this);
}

}  // namespace Orvane
