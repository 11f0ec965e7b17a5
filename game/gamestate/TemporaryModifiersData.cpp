/*
 * Gives the base class the key of the temporary modifiers and empties both collections on
 * disposal, after the base class's own cleanup.
 */
#include "game/gamestate/TemporaryModifiersData.h"

#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

TemporaryModifiersData::TemporaryModifiersData()
    : IGameStateData(Keys::GAME_STATE_TEMPORARY_MODIFIERS) {}

void TemporaryModifiersData::Dispose() {
    IGameStateData::Dispose();
    ActiveModifierDatas.clear();
    _activeModifiers.clear();
}

}  // namespace Orvane::GameStateSystem
