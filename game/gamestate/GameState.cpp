/*
 * Fetches the records from the registered game-state service at each call and keeps no copy.
 */
#include "game/gamestate/GameState.h"

#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IGameStateService.h"

namespace Orvane::GameStateSystem {

GameState& GameState::Current() {
    return Service::ServiceLocator::Current().Need<IGameStateService>()->State();
}

}  // namespace Orvane::GameStateSystem
